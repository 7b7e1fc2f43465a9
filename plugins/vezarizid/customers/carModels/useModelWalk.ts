import { useLoad } from '@shared/helpers/async'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { CATALOGUES, type Entry, type Group } from './catalogues'

/** A walk through a catalogue. Only the choices up to the current step count, so none outlives its brand. */
export function useModelWalk() {
  const catalogue = ref<keyof typeof CATALOGUES>('tongyong')
  const listAfter = (chosen: Entry[]) => CATALOGUES[catalogue.value].steps[chosen.length]!(chosen)
  const brands = useLoad(() => listAfter([]))
  /** Each choice, with the list that it led to. The last one counts also when its list has not come. */
  const path = shallowRef<{ entry: Entry; groups?: Group[] }[]>([])
  const chosen = computed(() => path.value.map(({ entry }) => entry))
  const steps = computed(() => path.value.filter(({ groups }) => groups))

  async function choose(entry: Entry) {
    const before = steps.value
    path.value = [...before, { entry }]
    path.value = [...before, { entry, groups: await listAfter(chosen.value) }]
  }

  const backTo = (step: number) => (path.value = path.value.slice(0, step))

  watch(catalogue, brands.restart)

  const groups = computed(() => steps.value[steps.value.length - 1]?.groups ?? [])
  return reactive({ catalogue, brands, chosen, groups, step: computed(() => steps.value.length), choose, backTo })
}
