/** An input hands its value over when it is left, and a tap on a button does not leave it on every phone. */
export function leaveInput() {
  const { activeElement: focused } = document
  if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur()
}
