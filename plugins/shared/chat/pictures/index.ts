// What stands in for the picture of a session that has none of its own.
export { default as defaultAdvancedIcon } from './advancedGroup.svg'
export { default as defaultGroupIcon } from './group.svg'
export { default as myPhoneIcon } from './myPhone.svg'
export { default as noticeIcon } from './notice.svg'
export { default as defaultUserIcon } from './user.svg'
