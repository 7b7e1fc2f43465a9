import { useLoad } from '@shared/helpers/async'
import { formatDate } from '@shared/helpers/date'
import { sameData } from '@shared/helpers/draft'
import { firstOf, mergeChanges } from '@shared/helpers/merge'
import { clone } from '@shared/helpers/records'
import { Overtaken, reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { reactive, watch } from 'vue'
import { carTypeApi } from '../../catalogue/carTypeApi'
import { gvBaseData } from '../../core/gvBaseData'
import type { PartsReply } from '../../core/server/clients'
import { contested, insists, withoutForms } from '../../core/helpers/useEdited'
import { holds, holdsLines } from '../../core/server/alike'
import { NEWEST, recordsOf } from '../../core/server/paging'
import { sendOnce } from '../../core/server/sendOnce'
import { defaultAddress } from '../../mall/address/address'
import { addressApi } from '../../mall/mallApi'
import type { Address } from '../../mall/records'
import { lastYear } from '../lastYear'
import type { ChosenSupplier, Inquiry, InquiryLine, InquiryRow, InquirySheet, Published } from '../records'
import { xbjApi } from '../xbjApi'
import { askAgain, blankInquiry, insertLines, SHARED_FIELDS, storedLine } from './inquiry'

export type InquiryDraft = ReturnType<typeof useInquiryDraft>

const newestInquiries = async () =>
  recordsOf(await xbjApi.getInquiryList({ ...lastYear(), ...NEWEST, staus: '', queryKey: '' }))

function isMadeBy({ vin, carCode, xunJiaPartParams }: Inquiry, row: InquiryRow) {
  const lines = xunJiaPartParams.map(({ partName, num }) => ({ partName, num }))
  return holds(row, { vin, carCode }) && holdsLines(row.partList, lines)
}

/** The inquiry that both publish pages work on. It lives as long as the first, which stays under the second. */
export function useInquiryDraft(xjBillNo?: string, againData?: InquirySheet) {
  const state = reactive({
    record: againData?.invoiceType ? askAgain(againData) : blankInquiry(),
    suppliers: [] as ChosenSupplier[],
    addressText: '',
    sent: false,
  })
  /** What took the user time. The terms are preset. */
  function typed() {
    const { vin, carCode, carType, xunJiaPartParams, billRemark } = state.record
    return clone({ vin, carCode, carType, xunJiaPartParams, billRemark })
  }
  let kept = typed()
  // The catalogue tags its lines with these.
  watch(() => state.record.expectKind, gvBaseData.MUTATION_ExpectKind, { immediate: true })

  function deliverTo({ id = '', city, address }: Address) {
    state.record.addressId = id
    state.addressText = [city, address].join('  ')
  }

  async function presetAddress() {
    const address = defaultAddress((await addressApi.getAddressList()).data)
    if (address && !state.record.addressId) deliverTo(address)
  }

  function startNew() {
    Object.assign(state.record, { province: gvBaseData.user_select_province, city: gvBaseData.user_select_city })
    // A supplier's page in the mall addresses the inquiry to that supplier.
    state.suppliers = gvBaseData.supplier_list
    gvBaseData.MUTATION_Supplier_Select([])
    if (state.suppliers.length) state.record.supplierType = '指定'
    presetAddress().catch(reportUncaught)
  }

  async function readSaved(): Promise<Inquiry> {
    const { data } = await xbjApi.getInquiry({ billNo: xjBillNo })
    const expectTime = data.expectTime && formatDate(data.expectTime)
    const supplierList = data.supplierType === '指定' ? (data.supplierList ?? []) : []
    const xunJiaPartParams = (data.xunJiaPartParams ?? []).map(storedLine)
    return { ...data, billNo: xjBillNo, expectTime, supplierList, xunJiaPartParams }
  }

  /** A saved inquiry as the user found it. */
  let found: Inquiry

  async function loadSaved() {
    const data = await readSaved()
    found = clone(data)
    state.record = data
    state.addressText = data.addressName ?? ''
    state.suppliers = data.supplierList ?? []
    if (data.carCode && ![7, 8].includes(data.carCode.length)) {
      state.record.carCode = ''
      toast.info('车牌号格式错误！')
    }
    kept = typed()
  }

  if (!xjBillNo) startNew()
  const loader = xjBillNo ? useLoad(loadSaved) : undefined

  async function listPrices(lines: InquiryLine[]) {
    if (!lines.some(({ partCode }) => partCode)) return
    const { pbrand: car_brand, pvender: car_oem } = gvBaseData.VavivAve_CarType
    const part_code = lines.map(({ partCode }) => partCode).join()
    const reply = await carTypeApi.getPrice({ part_code, car_brand, car_oem }).catch(reportUncaught)
    return reply ? (reply.result ?? []) : undefined
  }

  let inserting = Promise.resolve()

  /** Takes over what waits in the catalogue's cart. Resolves when all that was ever taken stands in the record. */
  function takeCart(replaced?: InquiryLine) {
    const picked = gvBaseData.EPC_list
    if (!picked.length || (loader && loader.state !== 'ready')) return inserting
    gvBaseData.MUTATION_EPC_Select([])
    const priced = Promise.all([listPrices(picked), inserting])
    return (inserting = priced.then(([prices]) => insertLines(state.record.xunJiaPartParams, picked, replaced, prices)))
  }

  watch(
    () => loader?.state,
    () => takeCart(),
  )

  const once = sendOnce('询价单', newestInquiries, isMadeBy)
  let isTried = false

  /** Takes over what colleagues have changed in a saved inquiry meanwhile. */
  async function mergeOthers(): Promise<void> {
    const theirs = await readSaved()
    const { record, suppliers } = state
    const mine = withoutForms(clone({ ...record, supplierList: suppliers }), found)
    const both = contested(SHARED_FIELDS, found, mine, theirs)
    const isMine = !both.length || (await insists(both))
    const merged = mergeChanges(found, mine, theirs, { rowKey: firstOf('partName', 'partCode') })
    Object.assign(record, merged, !isMine && Object.fromEntries(both.map(({ field }) => [field, theirs[field]])))
    if (merged.addressId === theirs.addressId || !isMine) state.addressText = theirs.addressName ?? ''
    state.suppliers = merged.supplierList ?? []
    found = clone(theirs)
    if (!isMine) throw new Overtaken()
    // The question took its time.
    if (both.length) return mergeOthers()
  }

  async function send(saveType: 0 | 1): Promise<PartsReply<Published>> {
    if (xjBillNo) await mergeOthers()
    const { record, suppliers } = state
    const request: Inquiry = {
      ...record,
      saveType,
      supplierIds: suppliers.map(({ id }) => id),
      xunJiaPartParams: record.xunJiaPartParams.map((line, orderNo) => {
        return { ...line, orderNo, expectType: record.expectKind }
      }),
    }
    if (!record.billNo) {
      const isFirstTry = !isTried
      isTried = true
      const { reply, found: earlier, isAsSent } = await once(request, xbjApi.addInquiry)
      // An inquiry of an earlier screen, whose answer was lost there, has nothing to do with this one.
      if (earlier && !isAsSent && isFirstTry) return send(saveType)
      // Whatever is sent from now on changes this inquiry, also when the user has left the second page meanwhile.
      record.billNo = (earlier ?? reply.data)?.billNo
      if (!earlier) return reply
      if (isAsSent) return { code: 200, data: earlier }
    }
    // A new inquiry that has arrived before lacks the server's own fields.
    const saved = xjBillNo ? {} : (await xbjApi.getInquiry({ billNo: record.billNo })).data
    return xbjApi.updateInquiry({ ...saved, ...request, billNo: record.billNo })
  }

  /** The server has the inquiry as it stands. */
  function keep() {
    state.sent = true
    kept = typed()
  }
  const isChanged = () => !sameData(typed(), kept)

  return { state, isNew: !xjBillNo, loader, deliverTo, takeCart, send, keep, isChanged }
}
