// A host that opens an app with an account in its address also notes that the app is its plug-in.
if (/[?&]passWord=/.test(location.hash) && location.pathname.includes('/vezarizid/'))
  localStorage.setItem(location.pathname.includes('/staffory/') ? 'appTypeSF' : 'appType', 'plug')
