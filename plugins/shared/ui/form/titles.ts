import { onActivated, onMounted } from 'vue'

/** What each field was called on the screen, the last time that it stood there. */
const titles = new Map<string, string>()

/** For whoever has to name a field outside its form. Nobody can have changed one whose title is unknown here. */
export const titleOf = (field: unknown) => titles.get(String(field))

export function noteTitle({ name, title }: { name?: string; title?: string }) {
  const note = () => void (name && title && titles.set(name, title))
  onMounted(note)
  onActivated(note)
}
