import { stored } from './stored'

/** The code of the company that the shop session is logged in to. */
export const ownCompany = () => stored.loginMess.get()?.EntInnerCode ?? ''

/** The code of the company that employs the operator, who may be logged in to another. */
export const employer = () => stored.loginUserinfo.get()?.EntInnerCode ?? ''

/** The account for trying the shop app out, which sees neither the steward nor what customers spend. */
export const isTrialAccount = () => stored.loginName.get()?.toLowerCase() === 'app'
