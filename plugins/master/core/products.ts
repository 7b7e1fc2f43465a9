import { isOn } from '@shared/helpers/records'
import type { Product } from './records'

/** A card above the product rows. */
type TopItem = Product & { sort: number }

const STEWARD = { identification: 'weixinPlugIn', appName: '客户管家' }
const TRADING: TopItem = { identification: 'partavo', appName: 'Partavo', remark: '轻松配件采销', sort: 2 }

/** One for each edition code. */
export const distinctProducts = (products: Product[]) =>
  products.filter(({ versionNo }, index) => products.findIndex((other) => other.versionNo === versionNo) === index)

/** Splits the products into the cards on top and the rows below them. */
export function arrangeProducts(products: Product[], user: { appAccount: boolean; flagClosePtv: boolean }) {
  const isSteward = ({ identification }: Product) => identification === STEWARD.identification
  const isHidden = ({ identification, appName }: Product) =>
    identification === 'vexadoc' || (user.appAccount && (appName === 'Fenquor' || identification === 'winapp'))

  const steward: TopItem = { ...(products.find(isSteward) ?? STEWARD), remark: '轻松管理您的客户', sort: 1 }
  return {
    topItems: user.flagClosePtv ? [steward] : [steward, TRADING],
    rows: products.filter((product) => !isOn(product.flagService) && !isHidden(product) && !isSteward(product)),
  }
}

export const labelsOf = ({ appIntroduce }: Product) => (appIntroduce ?? '').split(',').filter(Boolean)

/** The shop app's edition that message cards open: the host's choice, or else the fullest. */
export function shopProduct(products: Product[], chosenEdition?: string) {
  const lastFirst = [...products].reverse()
  const shopEdition = (edition: string) =>
    lastFirst.find(({ identification, versionNo }) => identification === 'vezarizid' && versionNo === edition)
  const chosen = chosenEdition ? lastFirst.find(({ versionNo }) => versionNo === chosenEdition) : undefined
  return chosen ?? ['garviomr', 'garvioqs', 'delmora'].map(shopEdition).find(Boolean)
}
