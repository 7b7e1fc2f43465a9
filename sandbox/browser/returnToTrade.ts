// Back in the parts-trading app, the plug-in that it opened has ended, and the host withdraws its note.
function endPlugIn() {
  if (!location.pathname.includes('/master/')) return
  for (const key of ['appType', 'appTypeSF']) if (localStorage.getItem(key) === 'plug') localStorage.removeItem(key)
}

endPlugIn()
addEventListener('pageshow', endPlugIn)

export {}
