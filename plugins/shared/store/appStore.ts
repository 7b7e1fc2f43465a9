import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { profile } from '../profile'
import type { PrintRecord } from '../server/shopApi'
import { pinia } from './pinia'

/** Short requests end within it, and so never make the flag flicker. */
const LOADING_LAG = 20

function loadingFlag() {
  const isLoading = ref(true)
  let pending: number | undefined
  function updateLoading(loading: boolean) {
    clearTimeout(pending)
    pending = window.setTimeout(() => (isLoading.value = loading), LOADING_LAG)
  }
  return { isLoading, updateLoading, showLoading: () => updateLoading(true), hideLoading: () => updateLoading(false) }
}

function fullscreenPicture() {
  const isFullscreenImgShow = ref(false)
  const fullscreenImgSrc = ref('')
  function updateFullscreenImage({ type, src }: { type: 'show' | 'hide'; src?: string }) {
    const shown = type === 'show'
    if (shown && !src) return
    fullscreenImgSrc.value = shown ? src! : ' '
    isFullscreenImgShow.value = shown
  }
  return {
    isFullscreenImgShow,
    fullscreenImgSrc,
    updateFullscreenImage,
    showFullscreenImg: ({ src }: { src?: string } = {}) => updateFullscreenImage({ type: 'show', src }),
    hideFullscreenImg: () => updateFullscreenImage({ type: 'hide' }),
  }
}

/** The record of a remote print. It waits until the print station has read the instruction. */
function printRecord() {
  const printBillInfo = shallowRef<PrintRecord | null>(null)
  return {
    printBillInfo,
    setPrintBillInfo: (record: PrintRecord | null) => void (printBillInfo.value = record),
    async savePrintRecord() {
      if (!printBillInfo.value || !profile.savePrintRecord) return
      await profile.savePrintRecord(printBillInfo.value)
      console.info('成功保存打印记录')
      printBillInfo.value = null
    },
  }
}

interface PurchaseHandOver {
  type: 'buyInOut' | ''
  Parts: object[]
  BillDate: string
  /** The kind of bill that needs the goods. A repair is still under way, so its date does not go to the purchase. */
  BillType: 'service' | ''
}

/** Part lines on their way from a bill to a new purchase bill. */
function purchaseHandOver() {
  const purchaseType = ref<PurchaseHandOver['type']>('')
  const purchaseParts = ref<object[]>([])
  const purchaseSourceBillDate = ref('')
  const purchaseSourceBillType = ref<PurchaseHandOver['BillType']>('')
  function setBuyInOutInfo({ type, Parts, BillDate, BillType }: PurchaseHandOver) {
    purchaseType.value = type
    purchaseParts.value = Parts
    purchaseSourceBillDate.value = BillDate
    purchaseSourceBillType.value = BillType
  }
  return { purchaseType, purchaseParts, purchaseSourceBillDate, purchaseSourceBillType, setBuyInOutInfo }
}

/** At most one voice message plays in a page. */
function voiceMessage() {
  const currentAudio = shallowRef<HTMLAudioElement | null>(null)
  const currentAudioUrl = ref('')
  return {
    currentAudio,
    currentAudioUrl,
    setAudio: (player: HTMLAudioElement | null) => void (currentAudio.value = player),
    setAudioUrl: (url: string) => void (currentAudioUrl.value = url),
  }
}

/** What the screens of one page share for as long as it lives. */
export const appStore = defineStore('app', () => {
  /** True until this page has started its session. */
  const isRefresh = ref(true)
  return {
    isRefresh,
    transitionName: ref('forward'),
    updateRefreshState: () => void (isRefresh.value = false),
    ...loadingFlag(),
    ...fullscreenPicture(),
    ...printRecord(),
    ...purchaseHandOver(),
    ...voiceMessage(),
  }
})(pinia)
