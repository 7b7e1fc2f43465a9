import { defineStore } from 'pinia'
import { ref } from 'vue'
import { pinia } from './pinia'

/** What the screens of one page share for as long as it lives. */
export const appStore = defineStore('app', () => {
  /** True until this page has started its session. */
  const isRefresh = ref(true)
  const isFullscreenImgShow = ref(false)
  const fullscreenImgSrc = ref('')

  function showFullscreenImg({ src }: { src: string }) {
    if (!src) return
    fullscreenImgSrc.value = src
    isFullscreenImgShow.value = true
  }

  return {
    isRefresh,
    updateRefreshState: () => void (isRefresh.value = false),
    isFullscreenImgShow,
    fullscreenImgSrc,
    showFullscreenImg,
    hideFullscreenImg: () => void (isFullscreenImgShow.value = false),
  }
})(pinia)
