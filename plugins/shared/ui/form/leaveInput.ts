/** An input hands its value over when it is left, and a tap on a button does not leave it on every phone. */
export function leaveInput() {
  if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur()
}
