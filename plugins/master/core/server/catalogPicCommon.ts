import { settings } from '@shared/settings'

const PARAMETERS: Record<string, string> = {
  getBrandLogo: 'brand',
  getCarModelLogo: 'oemBrand',
  getCarSeriesPic: 'seriesName',
  getPartPicForThumbnail: 'path',
  getPartPicForOriginal: 'path',
}

/** The address of a picture of the parts catalogue. */
export const getPic = (kind: string, value: string) =>
  kind ? `${settings.partsServerBase}v1/api/epc/${kind}?${PARAMETERS[kind] ?? ''}=${value}` : undefined

export const logoAddress = (brand?: string | null) =>
  brand ? getPic('getCarModelLogo', encodeURIComponent(brand)) : undefined
