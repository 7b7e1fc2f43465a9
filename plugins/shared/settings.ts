/** What an installation sets in `settings.js`, beside the pages. */
export interface Settings {
  /** The shop server that a phone starts with; ends in "/api/". */
  shopServerBase: string
  /** Shop servers of firms that run their own, by branding code. */
  brandedShopServerBases: Record<string, string>
  /** The session id under which the shop server accepts a single picture. */
  uploadSessionId: string

  /** The single-sign-on service that a phone starts with; ends in "/". */
  ssoBase: string
  ssoAppKey: string
  ssoMixIn: string

  /** The file-upload service, without a closing "/". */
  fileServiceBase: string
  /** The parts-trading server, which also holds the customer steward's back office; ends in "/". */
  partsServerBase: string
  /** Key and checksum word of the signed paths of those two. */
  uploadAppKey: string
  uploadMixIn: string

  /** The authentication and news service; ends in "/". */
  newsServiceBase: string
  newsAppKey: string
  newsMixIn: string

  /** The WeChat relay. */
  relayEndpoint: string

  /** The employee server that a phone starts with, without a closing "/". */
  staffServerBase: string
}

declare global {
  interface Window {
    ortavSettings: Settings
  }
}

export const settings: Readonly<Settings> = window.ortavSettings
