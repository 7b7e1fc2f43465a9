import { useLoad } from '@shared/helpers/async'
import { clone, put, sameData, sameId } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref, toRef, watch } from 'vue'
import { gvBaseData } from '../../core/gvBaseData'
import type { PartsReply } from '../../core/server/clients'
import { holds, holdsLines } from '../../core/server/alike'
import { sendOnce } from '../../core/server/sendOnce'
import { defaultAddress } from '../../mall/address/address'
import { addressApi } from '../../mall/mallApi'
import type { Address } from '../../mall/records'
import type { Inquiry, InquiryRow, InquirySheet, Published } from '../records'
import { xbjApi } from '../xbjApi'
import { askAgain, asSent, blankInquiry } from './inquiry'
import { newestInquiries, unquotedState } from './newest'
import { usePickedParts } from './pickedParts'
import { useSavedInquiry } from './savedInquiry'

export type InquiryDraft = ReturnType<typeof useInquiryDraft>

function isMadeBy({ vin, carCode, xunJiaPartParams }: Inquiry, row: InquiryRow) {
  const lines = xunJiaPartParams.map(({ partName, num }) => ({ partName, num }))
  return holds(row, { vin, carCode }) && holdsLines(row.partList, lines)
}

/** The inquiry that both publish pages work on. It lives as long as the first, which stays under the second. */
export function useInquiryDraft(xjBillNo?: string, againData?: InquirySheet) {
  const saved = useSavedInquiry(againData?.invoiceType ? askAgain(againData) : blankInquiry(), xjBillNo)
  /** The address that was chosen here. A saved inquiry comes with a text for its own. */
  const chosen = ref<Address>()
  const addressText = computed(() => {
    const { addressId, addressName } = saved.draft.record
    const { id, city, address } = chosen.value ?? {}
    return sameId(id, addressId) ? [city, address].join('  ') : (addressName ?? '')
  })
  const state = reactive({ record: toRef(saved.draft, 'record'), addressText, sent: false })
  /** What took the user time. The terms are preset. */
  function typed() {
    const { vin, carCode, carType, xunJiaPartParams, billRemark } = state.record
    return clone({ vin, carCode, carType, xunJiaPartParams, billRemark })
  }
  let kept = typed()
  // The catalogue tags its lines with these.
  watch(() => state.record.expectKind, gvBaseData.MUTATION_ExpectKind, { immediate: true })

  function deliverTo(address: Address) {
    chosen.value = address
    state.record.addressId = address.id ?? ''
  }

  async function presetAddress() {
    const address = defaultAddress((await addressApi.getAddressList()).data)
    if (address && !state.record.addressId) deliverTo(address)
  }

  function startNew() {
    put(state.record, { province: gvBaseData.user_select_province, city: gvBaseData.user_select_city })
    // A supplier's page in the mall addresses the inquiry to that supplier.
    const supplierList = gvBaseData.supplier_list
    gvBaseData.MUTATION_Supplier_Select([])
    if (supplierList.length) put(state.record, { supplierList, supplierType: '指定' })
    presetAddress().catch(reportUncaught)
  }

  async function loadSaved() {
    await saved.draft.load('')
    const { carCode } = state.record
    if (carCode && ![7, 8].includes(carCode.length)) {
      state.record.carCode = ''
      toast.info('车牌号格式错误！')
    }
    kept = typed()
  }

  if (!xjBillNo) startNew()
  const loader = xjBillNo ? useLoad(loadSaved) : undefined

  const takeCart = usePickedParts(() =>
    loader && loader.state !== 'ready' ? undefined : state.record.xunJiaPartParams,
  )
  watch(
    () => loader?.state,
    () => takeCart(),
  )

  const once = sendOnce('询价单', newestInquiries, isMadeBy)
  let isTried = false

  async function send(type: Inquiry['saveType']): Promise<PartsReply<Published>> {
    if (xjBillNo) return saved.save(type)
    const { record } = state
    const { supplierList, ...request } = asSent(record, type)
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
    // A new inquiry that has arrived before lacks the server's own fields, and may have been quoted since.
    const [{ data: made }] = await Promise.all([
      xbjApi.getInquiry({ billNo: record.billNo }),
      unquotedState(record.billNo),
    ])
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
