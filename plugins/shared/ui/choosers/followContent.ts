import { type Ref, watch } from 'vue'

/** For screens that give a row its `content` instead of a `v-model`: the row shows that, or a choice made since. */
export function followContent<Value>(value: Ref<Value | undefined>, content: () => Value | undefined) {
  watch(content, (given) => given !== undefined && (value.value = given), { immediate: true })
}
