/*
 * Holds the blank store record, the form rows that edit a store and the helpers for its area and
 * position. The area is stored as three fields but edited as one text: `areaText` joins them for
 * display, and `setArea` receives the edited text with the store. `setLocation` takes over what
 * the point picker returns.
 */
import { put } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import OtArea from '@shared/ui/choosers/OtArea.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { setArea } from '../mall/address/address'
import { pickedField } from './pickedField'
import PictureRow from './PictureRow.vue'
import type { PickedLocation, Store } from './records'
import { organizationScreens } from './routes'

/**
 * A function and not a constant, so that two new stores do not share the `pics` and `businessType`
 * arrays. It sets no `id`, which is how the code below recognises a new store.
 */
export const newStore = (): Store => ({
  companyLogo: '',
  pics: [],
  name: '',
  companyCode: '',
  parentId: '',
  master: '',
  phone: '',
  tel: '',
  companyTime: '',
  compnayArea: '',
  province: '',
  city: '',
  county: '',
  address: '',
  lng: '',
  lat: '',
  companyDesc: '',
  companyType: '',
  mainCarType: [],
  businessType: [],
})

/** A stored area shows only when it is whole. */
function areaText({ id, province, city, county }: Store) {
  const names = [province, city, county]
  // A stored store with a province and a city but no county gives empty text, so the placeholder
  // can ask for the area again. A new store skips that check.
  return !id || names.every(Boolean) ? names.join(' ') : ''
}

/** A point whose address is unknown leaves the typed one alone. */
export function setLocation(store: Store, { lng, lat, province, city, district, address }: PickedLocation) {
  // The map's `district` is stored as `county`. With an empty or missing address the last argument
  // is falsy, and just the coordinates change.
  put(store, { lng, lat }, address && { province, city, county: district, address })
}

/**
 * One constant serves new and stored stores alike, so whatever depends on the record is a function
 * that receives the store.
 */
export const STORE_FORM: FormField<Store>[][] = [
  [
    { field: 'companyLogo', label: '门店logo', control: PictureRow },
    { field: 'pics', label: '门店相册' },
  ],
  [
    typed('name', '门店名称', { rules: { required: true } }),
    typed('companyCode', '门店编码'),
    pickedField<Store>(
      {
        field: 'parentId',
        label: '上级门店',
        placeholder: '请选择上级门店',
        pick: () => openScreen(organizationScreens.storePicker, { paramName: 'store' }),
      },
      (store) => store.parentName,
    ),
  ],
  [typed('master', '负责人'), typed('phone', '负责人电话', { control: 'tel' })],
  [typed('tel', '门店电话', { control: 'tel' }), typed('companyTime', '营业时间'), typed('compnayArea', '门店面积')],
  [
    {
      field: 'county',
      label: '省市县',
      control: OtArea,
      // Worked out from the store itself, because the row's own field, `county`, is just one part
      // of the text shown.
      props: (store) => ({
        placeholder: store.id ? '请选择省市县' : '',
        modelValue: areaText(store),
        'onUpdate:modelValue': (area: string) => setArea(store, area),
      }),
    },
    typed('address', '地址', { placeholder: '请输入详细地址' }),
    typed('companyDesc', '门店描述', { control: 'textarea', props: { rows: 3, length: Infinity } }),
  ],
]
