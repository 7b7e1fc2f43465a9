// Whose each stored record is. The three apps share one storage and open each other, so a log-out from any of them
// clears what all have left. Records that no list names are the phone's own and stay: server addresses, its identity,
// the last account's name, themes, layouts, search histories, and when it last asked for notices. The tables of slots
// say what each record holds.

/** Written by the shop app from the start of a session on. Another account's session clears them too. */
// prettier-ignore
export const SHOP_RECORDS = [
  // Who is logged in, here and at the other servers.
  'sessionAccount', 'loginMess', 'gvToken', 'ProductVersion', 'loginUserinfo', 'ssoUser', 'uniqueId', 'operatorInfo',
  'userStation', 'gylToken', 'gylUserInfo', 'daikeright', 'gylMallToken',
  // The company's options and lists, and the operator's rights.
  'operatorData', 'operatorbaseinfo', 'functionData', 'priceRight', 'printUser', 'storage', 'storageSearch',
  'serviceClass', 'otherInfo', 'daibanType', 'openwash', 'washInfo',
  // What the operator has arranged and left open.
  'menudetail_list', 'menu_top', 'menu_topgarviolt', 'menu_topdelmora', 'currentClientInfo', 'routers',
]

/** Written by the employee app's login. */
export const STAFF_RECORDS = ['sfToken', 'userInfo', 'routersSF']

/** Written by the parts-trading app from its login on. Another user's login clears them too. */
// prettier-ignore
export const TRADE_RECORDS = [
  'token', 'userid', 'loginname', 'userInfo', 'userMenus', 'clientid', 'clientname', 'clienttype', 'clientlist',
  'productList', 'routers',
]

/** Notices that the host's pages leave for the next chat to send. They name car owners. */
export const LEFT_NOTICES = ['sendcoupon', 'changeGW']
