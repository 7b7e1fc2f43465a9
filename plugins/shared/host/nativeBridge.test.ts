/*
 * Runs `nativeBridge` against a faked host app and faked servers, checking what reaches each and
 * what comes back. `hostOffering` sets the host's methods with their answers and returns the list
 * of calls made on it; `serverAnswers` sets the reply and returns the requests sent. Both lists
 * fill while the code runs, so a test takes them before the operation and reads them after it. The
 * session and the toast list are set up anew before each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { hostOffering, type SentRequest, serverAnswers, shopSession, watchToasts } from '../../../tests/support/wire'
import { readFromPhoto } from '../server/shopApi'
import type { CompanyBaseInfo } from '../session/records'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { orCancelled } from './hostBridge'
import { nativeBridge } from './nativeBridge'

let toasts: string[]

beforeEach(() => {
  shopSession({ readFromPhoto })
  toasts = watchToasts()
})

it.each([
  [() => nativeBridge.ScanCode(), ['ScanCode', '']],
  [() => nativeBridge.WechatPay({ id: 1 }), ['Pay', { code: { id: 1 } }]],
  [() => nativeBridge.wePay('c', 'o'), ['MiniProgramPay', { code: 'c', orignId: 'o' }]],
  [() => nativeBridge.UserSignature(), ['UserSignature', {}]],
])('calls the host by the name and argument that it knows (%#)', (operate, call) => {
  const host = hostOffering()
  // Not awaited, so the call must have reached the host by the time the operation returns.
  operate()
  expect(host).toEqual([call])
})

// The third column is the stored preference: '1' takes a photo although a scanner is offered.
// Without `CarCode` among the answers the host has no scanner, and a photo is taken even when the
// preference is blank.
it.each([
  ['the scanner', { CarCode: '{"carcode_result":"浙A11111"}' }, '', '浙A11111'],
  ['a cancelled scanner', { CarCode: '' }, '', ''],
  ['a photo, when the user prefers that', { CarCode: '{}', Picture: 'jpeg' }, '1', 'TY04056 jpeg'],
  ['a photo, when the host has no scanner', { Picture: 'jpeg' }, '', 'TY04056 jpeg'],
  ['a cancelled photo', { Picture: '' }, '', ''],
])('reads a plate from %s', async (_way, answers, byPhoto, plate) => {
  hostOffering(answers)
  stored.getCodeAndVINByPic.set(byPhoto)
  // Echoes the action and the picture code, so an expected 'TY04056 jpeg' proves that the photo
  // was sent to be read.
  serverAnswers(({ body }) => ({ code: 0, data: `${JSON.parse(body).action} ${JSON.parse(body).data.piccode}` }))
  expect(await nativeBridge.CarCode()).toBe(plate)
})

it('a scanner that was cancelled without an answer ends with the next touch of the page, not with one before it opened', async () => {
  vi.useFakeTimers()
  const ended = vi.fn()
  orCancelled(new Promise(() => {})).then(ended)
  // `orCancelled` listens for touches only after 3000 ms. The first touch comes at 0 ms and ends
  // nothing; the 5000 ms that follow pass that point, so the second touch ends the wait. The async
  // advance also lets the promise callbacks run before the count is checked.
  for (const isEnded of [false, true]) {
    dispatchEvent(new Event('pointerdown'))
    await vi.advanceTimersByTimeAsync(5000)
    expect(ended).toHaveBeenCalledTimes(Number(isEnded))
  }
  vi.useRealTimers()
})

describe('Picture', () => {
  // A refused picture gets a `discussionId` too, so only a look at `success` keeps 'ref-bad' out
  // of the result.
  function storeUnlessBad({ body }: SentRequest) {
    const { picCode } = JSON.parse(body).data
    return { success: picCode !== 'bad', discussionId: `ref-${picCode}` }
  }

  it('uploads a batch under the busy sign, and leaves out what is refused', async () => {
    stored.operatorbaseinfo.set({ CreateSysMonth: '2024-05' } as CompanyBaseInfo)
    const [host, sent] = [hostOffering({ Picture: '["a","bad","c"]' }), serverAnswers(storeUnlessBad)]
    expect(await nativeBridge.Picture({ target: '', count: 9 })).toEqual(['ref-a', 'ref-c'])
    // The busy sign opens after the host has been asked for pictures, and opens and closes once
    // for the whole batch. The empty `target` is not passed on to the host.
    expect(host).toEqual([['Picture', { count: 9 }], ['Loading'], ['CloseLoading']])
    expect(sent[0]!.url).toBe('http://shop/api/img/AppIndex')
    expect(JSON.parse(sent[0]!.body)).toEqual({
      data: {
        picCode: 'a',
        picType: 'jpg',
        month: '2024-05',
        pentid: 'P',
        gvToken: 'token-1',
        piccategory: '',
        flagpicsuo: '',
      },
      extra: '',
      clienttype: 'app',
      sessionid: 'op-1',
    })
  })

  it('takes a plain answer as one picture, also when several were allowed', async () => {
    hostOffering({ Picture: 'a' })
    const sent = serverAnswers(storeUnlessBad)
    expect(await nativeBridge.Picture({ count: 9, lockFlag: 1 })).toEqual(['ref-a'])
    // `lockFlag` travels as `flagpicsuo`, and the session id is the one from the settings, not
    // 'op-1' as in the batch above.
    expect(JSON.parse(sent[0]!.body)).toMatchObject({ data: { flagpicsuo: 1 }, sessionid: settings.uploadSessionId })
  })

  // A plain answer goes out as a form-encoded body, a JSON list as a JSON body; both carry the
  // picture as a data URL.
  it.each([
    ['a', 'file=data%3Aimage%2Fjpeg%3Bbase64%2Ca'],
    ['["a"]', '{"file":"data:image/jpeg;base64,a"}'],
  ])('sends the insurance picture %s to the file service', async (Picture, body) => {
    hostOffering({ Picture })
    const sent = serverAnswers({ code: 200, url: 'http://files/a.jpg' })
    expect(await nativeBridge.Picture({ target: 'bxBill', count: 3 })).toEqual(['http://files/a.jpg'])
    expect(sent).toMatchObject([{ body, headers: { appKey: settings.uploadAppKey } }])
  })

  it('keeps chat pictures on the phone', async () => {
    hostOffering({ Picture: 'a' })
    expect(await nativeBridge.Picture({ target: 'sendMessPic' })).toEqual(['data:image/jpeg;base64,a'])
  })

  it('keeps what has arrived of a batch that lost its connection, and fails when nothing has', async () => {
    // Only the picture 'b' loses its connection. The quotes in the search keep it from matching a
    // letter b elsewhere in the body.
    serverAnswers((request) =>
      request.body.includes('"b"') ? Promise.reject(new TypeError()) : storeUnlessBad(request),
    )
    hostOffering({ Picture: '["a","b","c"]' })
    expect(await nativeBridge.Picture({ count: 3 })).toEqual(['ref-a', 'ref-c'])
    // With both pictures lost there is nothing to return, so the call rejects instead of giving an
    // empty list, which would look like a cancelled choice.
    const host = hostOffering({ Picture: '["b","b"]' })
    await expect(nativeBridge.Picture({ count: 2 })).rejects.toThrow()
    // The busy sign has to close on the failing path as well, or it would stay up after the error.
    expect(host).toContainEqual(['CloseLoading'])
  })

  it('does not ask the host without a company', async () => {
    const host = hostOffering({ Picture: 'a' })
    // Emptied after `beforeEach` has filled the session. The host's list must stay empty, so the
    // check comes before the user is made to choose a picture.
    stored.loginMess.empty()
    expect([await nativeBridge.Picture(), host, toasts]).toEqual([[], [], ['info: pentid不存在，无法上传图片']])
  })
})
