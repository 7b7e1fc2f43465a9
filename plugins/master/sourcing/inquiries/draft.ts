/*
 * Holds one inquiry as reactive state from first input to sending. Without a number it begins
 * blank or as a repeat of an older sheet, and at once takes over the selected region, the
 * suppliers, a preset address and the catalogue's cart. With a number, `loadSaved` fills the same
 * state through the loader. Edits then go into `state`, and `send` builds the request from it as a
 * copy.
 */
import { useLoad } from '@shared/helpers/async'
import { formatDate } from '@shared/helpers/date'
import { put } from '@shared/helpers/records'
import { existing, reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { reactive, watch } from 'vue'
import { carTypeApi } from '../../catalogue/carTypeApi'
import { gvBaseData } from '../../core/gvBaseData'
import { defaultAddress } from '../../mall/address/address'
import { addressApi } from '../../mall/mallApi'
import type { Address } from '../../mall/records'
import type { ChosenSupplier, Inquiry, InquiryLine, InquirySheet } from '../records'
import { xbjApi } from '../xbjApi'
import { askAgain, blankInquiry, insertLines, setListPrices } from './inquiry'

export type InquiryDraft = ReturnType<typeof useInquiryDraft>

async function listPrices(lines: InquiryLine[]) {
  // The prices are asked for the car selected in the catalogue, with all numbers in one text:
  // parts A1 and B2 go out as "A1,B2".
  const { pbrand: car_brand, pvender: car_oem } = gvBaseData.VavivAve_CarType
  const part_code = lines.map(({ partCode }) => partCode).join()
  return (await carTypeApi.getPrice({ part_code, car_brand, car_oem })).result ?? []
}

/** The inquiry that both publish pages work on. It lives as long as the first, which stays under the second. */
export function useInquiryDraft(xjBillNo?: string, againData?: InquirySheet) {
  const state = reactive({
    record: againData?.invoiceType ? askAgain(againData) : blankInquiry(),
    addressText: '',
    suppliers: [] as ChosenSupplier[],
    /** The server has it. */
    sent: false,
  })
  // The catalogue tags its lines with these.
  watch(() => state.record.expectKind, gvBaseData.MUTATION_ExpectKind, { immediate: true })

  function deliverTo({ id = '', city, address }: Address) {
    state.record.addressId = id
    state.addressText = `${city}  ${address}`
  }

  async function presetAddress() {
    const address = defaultAddress((await addressApi.getAddressList()).data)
    // This is checked after the wait, so that an address chosen while the list was loading is not
    // overwritten.
    if (address && !state.record.addressId) deliverTo(address)
  }

  /** Moves the parts in the catalogue's cart into the inquiry, to the `place` of the line that they were picked for. */
  async function takeCart(place?: number) {
    const picked = gvBaseData.EPC_list
    if (!picked.length) return
    gvBaseData.MUTATION_EPC_Select([])
    const lines = state.record.xunJiaPartParams
    insertLines(lines, picked, place)
    // The lines are on the list before their prices arrive, and stay there unpriced if the request
    // fails.
    setListPrices(lines, await listPrices(picked))
  }

  function startNew() {
    // `askAgain` does not copy the region, so a repeated inquiry also gets the one selected now.
    put(state.record, { province: gvBaseData.user_select_province, city: gvBaseData.user_select_city })
    // A supplier's page in the mall addresses the inquiry to that supplier.
    state.suppliers = gvBaseData.supplier_list
    gvBaseData.MUTATION_Supplier_Select([])
    // Without this `send` would drop the suppliers' ids.
    if (state.suppliers.length) state.record.supplierType = '指定'
    presetAddress().catch(reportUncaught)
    // They come in place of the first line, which is blank.
    takeCart(againData ? undefined : 0).catch(reportUncaught)
  }

  async function loadSaved() {
    const saved = existing((await xbjApi.getInquiry({ billNo: xjBillNo })).data)
    const { carCode, expectTime, xunJiaPartParams } = saved
    // An empty number passes. One of 6 characters, say, is reported and blanked, so the user has
    // to type it again.
    const isPlate = !carCode || [7, 8].includes(carCode.length)
    if (!isPlate) toast.info('车牌号格式错误！')
    state.record = {
      ...saved,
      carCode: isPlate ? carCode : '',
      expectTime: expectTime && formatDate(expectTime),
      xunJiaPartParams: xunJiaPartParams ?? [],
    }
    state.addressText = saved.addressName ?? ''
    state.suppliers = saved.supplierList ?? []
    // This has to follow the new record: parts taken earlier would land in the blank one that it
    // replaces.
    takeCart().catch(reportUncaught)
  }

  if (!xjBillNo) startNew()
  const loader = xjBillNo ? useLoad(loadSaved) : undefined

  function send(saveType: Inquiry['saveType']) {
    const { record, suppliers } = state
    const { supplierType, expectKind, xunJiaPartParams } = record
    // The lines are numbered from 0 in their present order, and each one's own `expectType` gives
    // way to the quality of the whole. Suppliers who were chosen before the type was changed back
    // are left out.
    const inquiry: Inquiry = {
      ...record,
      saveType,
      supplierIds: supplierType === '指定' ? suppliers.map(({ id }) => id) : [],
      xunJiaPartParams: xunJiaPartParams.map((line, orderNo) => ({ ...line, orderNo, expectType: expectKind })),
    }
    return xjBillNo ? xbjApi.updateInquiry(inquiry) : xbjApi.addInquiry(inquiry)
  }

  return { state, isNew: !xjBillNo, loader, deliverTo, takeCart, send }
}
