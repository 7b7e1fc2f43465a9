import { type Component, createApp, h, ref, watch } from 'vue'
import { topEntry } from '../../screens/stack'
import { reportUncaught } from '../../server/failure'

type PropsOf<Popup> = Popup extends new () => { $props: infer Props } ? Omit<Props, 'show'> : Record<string, unknown>

/** Longer than any popup takes to slide away. */
const LEAVING = 500
let count = 0

/** Shows a popup that takes `v-model:show`, for code without a template. It goes with the screen that it was shown over. */
export function showPopup<Popup extends Component>(popup: Popup, props: PropsOf<Popup> | (() => PropsOf<Popup>)) {
  const show = ref(true)
  const model = { 'onUpdate:show': (open: boolean) => (show.value = open) }
  const app = createApp({
    setup() {
      watch(topEntry, () => (show.value = false))
      watch(show, () => setTimeout(() => app.unmount(), LEAVING), { once: true })
      return () =>
        h(popup, {
          ...(typeof props === 'function' ? props() : props),
          ...model,
          show: show.value,
          transitionAppear: true,
        })
    },
  })
  app.config.idPrefix = `popup${++count}`
  app.config.errorHandler = reportUncaught
  app.mount(document.createElement('div'))
}
