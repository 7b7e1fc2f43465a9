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
  /** The file server that holds the car brands' logos, without a closing "/". */
  brandLogoHost: string
  /** The parts-trading server, which also holds the customer steward's back office; ends in "/". */
  partsServerBase: string
  /** Key and checksum word of the signed paths of those two. */
  uploadAppKey: string
  uploadMixIn: string
  /** The sourcing service's web pages, to which shared links lead; without a closing "/". */
  sourcingWebBase: string

  /** The authentication and news service; ends in "/". */
  newsServiceBase: string
  newsAppKey: string
  newsMixIn: string

  /** The message service's web client, loaded unless the page already has one. Empty: the apps do without. */
  imScriptUrl: string
  imAppKey: string
  /** The part of a host name by which pictures on that service's store are recognised. */
  imPictureHost: string
  /** Where that store keeps the pictures of the guessing game, without a closing "/". */
  imResourceUrl: string
  /** Where the chat's stickers lie, by album, without a closing "/". Empty: the chat has none. */
  stickerUrl: string

  /** The map service's web script with version (2.0) and access key in its query; loaded unless the page has it. */
  mapScriptUrl: string
  /** The map service's reverse geocoding over the web, with the access key for it in its query. */
  reverseGeocodingUrl: string

  /** The AutoX3 detection service: its open gateway, which ends in "/", and the address that its app is given. */
  autoX3Gateway: string
  autoX3Service: string

  /** The WeChat relay. */
  relayEndpoint: string
  /** The word with which the parts-trading app signs relay requests. */
  relayWord: string
  /** The one company that has a relay of its own, and that relay. */
  altRelayPentId: string
  altRelayEndpoint: string
  /** The WeChat-marketing server, which makes invitation codes and keeps the pictures of orders; ends in "/". */
  weChatMarketingBase: string
  /** The path of the parts-trading server that takes reports of abuse in a chat. */
  abuseReportPath: string

  /** Paths of the parts-trading server that check an SMS code, and that set a new password with it. */
  resetCheckPath: string
  resetPasswordPath: string
  /** The field of a parts-trading user record that holds the token of the message service. */
  imTokenField: string
  /** The operator's offices, the head office first, and the number that users ring for help. */
  offices: { name: string; place: string; address: string; tel: string; site?: string }[]
  serviceNumber: string
  /** The maker's two documents and its site filing number, shown under the login form. */
  userAgreementPage: string
  privacyPolicyPage: string
  filingNumber: string

  /** The employee server that a phone starts with, without a closing "/". */
  staffServerBase: string
  /** Used in its place while the shop server's address has `testShopServerHost` in it. Empty: no test server. */
  testStaffServerBase: string
  testShopServerHost: string
  /** Eight hexadecimal digits that the shop app sends when it opens the employee app. */
  launchMarker: string
}

declare global {
  interface Window {
    ortavSettings: Settings
  }
}

export const settings: Readonly<Settings> = window.ortavSettings
