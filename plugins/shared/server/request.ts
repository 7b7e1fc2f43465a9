import { parseJson } from '../helpers/records'
import { nativeBridge } from '../host/nativeBridge'
import type { Body } from './body'
import { RequestFailure, TransportFailure } from './failure'
import { asWritten, readAnswer } from './writtenRecords'

export interface Call {
  /** The action's code or path. */
  action: string
  data: unknown
  /** The host's busy sign shows while the call runs. */
  loading?: boolean
  extra?: string
}

export interface WireRequest {
  url: string
  body: Body
  /** Headers without a value are left out. */
  headers?: Record<string, string | number | undefined>
  /** What an empty answer says. Without it, such an answer counts as lost. */
  ifEmpty?: object
}

/** All that differs between two outside servers. */
export interface Server<Reply = never> {
  /** Without one, a call waits as long as the phone does. */
  timeout?: number
  /** May throw a `Refusal` to send nothing. */
  request(call: Call): WireRequest
  /** Gives the call's result, or throws a `Refusal`. */
  read(reply: Reply, call: Call): unknown
  /** Tells the user, and deals with a lost login. */
  onFailure?(failure: RequestFailure, call: Call): void
}

async function exchange({ url, body, headers = {}, ifEmpty }: WireRequest, timeout?: number): Promise<unknown> {
  const sent = body.encode(asWritten(url, body.data))
  const given = Object.entries(headers).filter(([, value]) => value !== undefined && value !== '')
  const abort = new AbortController()
  const timer = timeout && setTimeout(() => abort.abort(), timeout)
  let response: Response
  let text: string
  try {
    response = await fetch(url, {
      method: 'POST',
      headers: { 'Content-Type': body.type, ...Object.fromEntries(given) },
      body: sent,
      signal: abort.signal,
    })
    text = await response.text()
  } catch {
    throw new TransportFailure(abort.signal.aborted ? '请求超时，请稍后重试' : '网络连接失败，请检查网络')
  } finally {
    clearTimeout(timer)
  }
  if (!response.ok) throw new TransportFailure(`服务器暂时不可用（${response.status}）`, response.status)
  const reply = ['', 'null'].includes(text.trim()) ? ifEmpty : readAnswer(url, parseJson(text))
  if (reply == null) throw new TransportFailure('服务器返回了无法识别的内容', response.status)
  return reply
}

/** Shows the host's busy sign for as long as the work runs. */
export async function withLoading<T>(work: () => Promise<T>): Promise<T> {
  nativeBridge.Loading()
  try {
    return await work()
  } finally {
    nativeBridge.CloseLoading()
  }
}

/** The one road to every server. Rejects with a `RequestFailure`. */
export async function post<Result>(server: Server, call: Call): Promise<Result> {
  const send = async () => server.read((await exchange(server.request(call), server.timeout)) as never, call) as Result
  try {
    return await (call.loading ? withLoading(send) : send())
  } catch (error) {
    if (error instanceof RequestFailure) server.onFailure?.(error, call)
    throw error
  }
}
