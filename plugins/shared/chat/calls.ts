import { Refusal, TransportFailure } from '../server/failure'
import { appStore } from '../store/appStore'
import { dialog } from '../ui/dialog'
import type { ImClient, ImError } from './service'
import { state } from './state'

/** Tells the user, and ends the action as a refused request does. */
export function alertRefusal(error: ImError): never {
  dialog.alert(error.message)
  throw new Refusal(error.message, error)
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
