export const IsIOS = () => /iphone|ipad|ipod|ios/i.test(navigator.userAgent)
