// The host decides whether the shop app's home screen shows its figures. Set a key to "0" to see it without.
for (const key of ['carInRight', 'achieveRight']) localStorage[key] ??= '1'
