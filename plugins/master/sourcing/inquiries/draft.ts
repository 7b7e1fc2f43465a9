import { useLoad } from '@shared/helpers/async'
import { formatDate } from '@shared/helpers/date'
import { sameData, useDraft } from '@shared/helpers/draft'
import { firstOf } from '@shared/helpers/merge'
import { clone, put } from '@shared/helpers/records'
import { existing, Refusal, reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { reactive, watch } from 'vue'
import { carTypeApi } from '../../catalogue/carTypeApi'
import { gvBaseData } from '../../core/gvBaseData'
import type { PartsReply } from '../../core/server/clients'
import { holds, holdsLines } from '../../core/server/alike'
import { sendOnce } from '../../core/server/sendOnce'
import { defaultAddress } from '../../mall/address/address'
import { addressApi } from '../../mall/mallApi'
import type { Address } from '../../mall/records'
import type { ChosenSupplier, Inquiry, InquiryLine, InquiryRow, InquirySheet, Published } from '../records'
import { xbjApi } from '../xbjApi'
import { askAgain, blankInquiry, InquiryState, insertLines, storedLine } from './inquiry'
import { newestInquiries, unquotedState } from './newest'

export type InquiryDraft = ReturnType<typeof useInquiryDraft>

function isMadeBy({ vin, carCode, xunJiaPartParams }: Inquiry, row: InquiryRow) {
  const lines = xunJiaPartParams.map(({ partName, num }) => ({ partName, num }))
  return holds(row, { vin, carCode }) && holdsLines(row.partList, lines)
}

/** With what follows from the rest. */
const asSent = (inquiry: Inquiry, suppliers: ChosenSupplier[], saveType: Inquiry['saveType']): Inquiry => ({
  ...inquiry,
  saveType,
  supplierIds: suppliers.map(({ id }) => id),
  xunJiaPartParams: inquiry.xunJiaPartParams.map((line, orderNo) => {
    return { ...line, orderNo, expectType: inquiry.expectKind }
  }),
})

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
    put(state.record, { province: gvBaseData.user_select_province, city: gvBaseData.user_select_city })
    // A supplier's page in the mall addresses the inquiry to that supplier.
    state.suppliers = gvBaseData.supplier_list
    gvBaseData.MUTATION_Supplier_Select([])
    if (state.suppliers.length) state.record.supplierType = '指定'
    presetAddress().catch(reportUncaught)
  }

  let saveType: Inquiry['saveType']
  /** The saved inquiry's states at the first reading and at the last. */
  let openedIn: number | undefined
  let foundIn: number | undefined

  async function readSaved(): Promise<Inquiry> {
    const [reply, staus] = await Promise.all([xbjApi.getInquiry({ billNo: xjBillNo }), unquotedState(xjBillNo)])
    const data = existing(reply.data)
    openedIn ??= staus
    foundIn = staus
    const expectTime = data.expectTime && formatDate(data.expectTime)
    const supplierList = data.supplierType === '指定' ? (data.supplierList ?? []) : []
    const xunJiaPartParams = (data.xunJiaPartParams ?? []).map(storedLine)
    return { ...data, billNo: xjBillNo, expectTime, supplierList, xunJiaPartParams }
  }

  /** What a colleague has published meanwhile stays published. */
  const savedType = () => (openedIn === InquiryState.unpublished && foundIn === InquiryState.waiting ? 1 : saveType)

  /** A saved inquiry, which colleagues may change at the same time. */
  const saved = useDraft<Inquiry | undefined, PartsReply<Published>>(undefined, {
    fetch: readSaved,
    async store(inquiry) {
      const reply = await xbjApi.updateInquiry(asSent(inquiry!, inquiry!.supplierList ?? [], savedType()))
      if (reply.code !== 200) throw new Refusal(reply.msg, reply)
      return reply
    },
    rowKey: firstOf('partName', 'partCode'),
    rowName: ({ partName }: InquiryLine) => partName,
  })

  async function loadSaved() {
    await saved.load('')
    const data = clone(saved.record!)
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

  /** What colleagues have changed meanwhile stands in the record afterwards. */
  async function sendSaved() {
    const mine = clone({ ...state.record, supplierList: state.suppliers })
    put(saved.record!, mine)
    try {
      return await saved.save()
    } catch (error) {
      const { reply } = error as Refusal<PartsReply<Published>>
      if (reply?.code === 402) return reply
      throw error
    } finally {
      const merged = clone(saved.record!)
      if (merged.addressId !== mine.addressId) state.addressText = merged.addressName ?? ''
      put(state.record, merged)
      state.suppliers = merged.supplierList ?? []
    }
  }

  async function send(type: typeof saveType): Promise<PartsReply<Published>> {
    saveType = type
    if (xjBillNo) return sendSaved()
    const { record, suppliers } = state
    const request = asSent(record, suppliers, type)
    if (!record.billNo) {
      const isFirstTry = !isTried
      isTried = true
      const { reply, found, isAsSent } = await once(request, xbjApi.addInquiry)
      // An inquiry of an earlier screen, whose answer was lost there, has nothing to do with this one.
      if (found && !isAsSent && isFirstTry) return send(type)
      // Whatever is sent from now on changes this inquiry, also when the user has left the second page meanwhile.
      record.billNo = (found ?? reply.data)?.billNo
      if (!found) return reply
      if (isAsSent) return { code: 200, data: found }
    }
    // A new inquiry that has arrived before lacks the server's own fields.
    const { data: made } = await xbjApi.getInquiry({ billNo: record.billNo })
    return xbjApi.updateInquiry({ ...made, ...request, billNo: record.billNo })
  }

  /** The server has the inquiry as it stands. */
  function keep() {
    state.sent = true
    kept = typed()
  }
  const isChanged = () => !sameData(typed(), kept)

  return { state, isNew: !xjBillNo, loader, deliverTo, takeCart, send, keep, isChanged }
}
