import { onActivated, onMounted } from 'vue'

/** What each field was called on the screen, the last time that it stood there. */
const titles = new Map<string, string>()

/**
 * A field's title, for messages outside its form. A field that no screen has shown has none, and nobody can have
 * changed it.
 */
export const titleOf = (field: unknown) => titles.get(String(field))

export function noteTitle({ name, title }: { name?: string; title?: string }) {
  const note = () => void (name && title && titles.set(name, title))
  onMounted(note)
  onActivated(note)
}
