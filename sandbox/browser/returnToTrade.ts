// Back in the parts-trading app, the plug-in that it opened has ended, and the host withdraws its note.
function endPlugIn() {
  if (location.pathname.includes('/master/') && localStorage.getItem('appType') === 'plug')
    localStorage.removeItem('appType')
}

endPlugIn()
addEventListener('pageshow', endPlugIn)

export {}
