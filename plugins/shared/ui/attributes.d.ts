// What the type check lets pass besides the properties and events that a component declares.
import 'vue'

declare module 'vue' {
  interface HTMLAttributes {
    [name: `data-${string}`]: unknown
  }
  interface SVGAttributes {
    /** Of an icon in a list. */
    key?: PropertyKey
  }
  interface AllowedComponentProps {
    /** Of a control of the kit, which gives them to its root. */
    role?: string
    onKeydown?: (event: KeyboardEvent) => unknown
    onInput?: (event: Event) => unknown
    onMousedown?: (event: MouseEvent) => unknown
    /** Of `v-model.number` and `v-model.trim`. */
    modelModifiers?: { number?: true; trim?: true }
  }
}
