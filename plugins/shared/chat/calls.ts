import { Refusal, TransportFailure } from '../server/failure'
import { appStore } from '../store/appStore'
import { dialog } from '../ui/dialog'
import type { ImClient, ImError } from './service'
import { state } from './state'

/** The recipient has blacklisted the sender. */
export const BLACKLISTED = 7101
const REFUSED = '对方拒收了您的消息'
const FAULT = '消息服务暂时无法完成此操作，请稍后再试'
const isForUsers = (text = '') => /\p{Script=Han}/u.test(text) && !/[a-z]/i.test(text)

/** What the service says is mostly meant for programmers, who find it in the console. */
export function wordsFor(error: ImError) {
  console.warn(error)
  if (isForUsers(error.message)) return error.message
  return error.code === BLACKLISTED ? REFUSED : FAULT
}

/** Tells the user, and ends the action as a refused request does. */
export function alertRefusal(error: ImError): never {
  const words = wordsFor(error)
  dialog.alert(words)
  throw new Refusal(words, error)
}

/** Runs one of the client's operations. Without a client the action ends quietly. */
export const ask = <Result>(operation: (nim: ImClient) => Promise<Result>): Promise<Result> =>
  state.nim ? operation(state.nim).catch(alertRefusal) : Promise.reject(new TransportFailure('消息服务未连接'))

export async function withLoadingFlag<Result>(work: () => Promise<Result>) {
  appStore.showLoading()
  try {
    return await work()
  } finally {
    appStore.hideLoading()
  }
}
