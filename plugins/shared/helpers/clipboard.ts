/** The old way, for web views that keep the clipboard interface from pages without a secure origin. */
function copyBySelection(text: string) {
  const box = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  box.style.cssText = 'position:fixed;top:0;opacity:0'
  document.body.append(box)
  box.select()
  box.setSelectionRange(0, text.length)
  const copied = document.execCommand('copy')
  box.remove()
  return copied
}

/** False when the web view refuses. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyBySelection(text)
  }
}
