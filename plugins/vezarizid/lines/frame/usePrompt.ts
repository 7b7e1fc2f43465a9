import { ref } from 'vue'

/**
 * One popup for several questions: whoever opens it says what becomes of the answer.
 * `<ot-state v-bind="state.popup" @onChoose="state.answer" />`, then `state.ask((chosen) => …)`.
 */
export function usePrompt<Answer extends unknown[]>() {
  const isShow = ref(false)
  const report = (shown?: boolean) => void (isShow.value = !!shown)
  let take: ((...answer: Answer) => unknown) | undefined
  return {
    get popup() {
      return { isShow: isShow.value, 'onUpdate:isShow': report }
    },
    ask(then: typeof take) {
      take = then
      isShow.value = true
    },
    answer: (...answer: Answer) => take?.(...answer),
  }
}
