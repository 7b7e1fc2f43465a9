import { onShown, useScreen } from './useScreen'

/** The record that a screen cannot live without. A reload loses it, and the screen then steps back. */
export function useHanded<Handed>(key = 'item') {
  const screen = useScreen<Record<string, Handed>>()
  const handed = screen.query[key]
  onShown(() => handed ?? screen.close())
  return handed
}
