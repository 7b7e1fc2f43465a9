import { blanks } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import OtArea from '@shared/ui/choosers/OtArea.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { limited } from '@shop/bills/headFields'
import { companyRecord } from '@shop/core/companyRecord'
import { travelIdentity } from '@shop/core/travelLink'
import { frontOfficeScreens } from '../routes'
import type { MerchantRecord } from '../tencentTravelApi'

/** The merchant as its form holds it. */
interface Merchant extends Omit<MerchantRecord, 'province' | 'city' | 'district' | 'avatar' | 'images'> {
  /** Province, city and district, with a blank between them. */
  area: string
  avatar: string[]
  images: string[]
}

export function newMerchant(): Merchant {
  const { EntName: name = '', EntTel: phone = '', EntAddr: address = '' } = stored.operatorbaseinfo.get() ?? {}
  const { bizStoreId } = travelIdentity()
  const unset = blanks('shopHours', 'business', 'tags', 'area')
  return { bizStoreId, name, phone, address, ...unset, lng: '', lat: '', avatar: [], images: [] }
}

/** Fills in what the company's record says, where nothing has been typed meanwhile. */
export async function fillFromCompany(merchant: Merchant) {
  const company = await companyRecord()
  merchant.business ||= company?.MaincampBusiness ?? ''
  merchant.area ||= company?.area ?? ''
}

export function outgoing({ area, avatar, images, business, tags, ...rest }: Merchant): MerchantRecord {
  const [province = '', city = '', district = ''] = area.split(' ')
  const commas = (text: string) => text.replace(/，/g, ',')
  const lists = { business: commas(business), tags: commas(tags), avatar: avatar.join(','), images: images.join(',') }
  return { ...rest, province, city, district, ...lists }
}

const rules = { required: true }
const BY_COMMAS = { placeholder: '使用逗号“,”分隔' }

export const merchantFields: FormField<Merchant>[] = [
  limited('name', '门店名称', 100, { rules }),
  limited('phone', '门店电话', 100, { rules }),
  typed('shopHours', '营业时间', {
    placeholder: '开始时间-结束时间，如”08:00-19:00”',
    props: { maxlength: 100, stacked: true },
  }),
  limited('business', '主营业务', 100, BY_COMMAS),
  limited('tags', '标签', 100, BY_COMMAS),
  { field: 'area', label: '省市县', control: OtArea },
  limited('address', '地址', 100),
  {
    field: 'lng',
    label: '经纬度',
    placeholder: '请选择经纬度',
    rules,
    pick: () => openScreen(frontOfficeScreens.storePosition),
    text: ({ lng, lat }) => (lng ? `经度：${lng}\n纬度：${lat}` : ''),
    props: { style: 'white-space: pre-line' },
  },
]
