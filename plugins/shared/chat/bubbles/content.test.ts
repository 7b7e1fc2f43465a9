import { expect, test } from 'vitest'
import { setChatProfile } from '../profile'
import type { Message } from '../records'
import { fromArchive } from './archive'
import { contentOf } from './content'

setChatProfile({
  cardLayouts: new Map([['lpUnSignAll', 'notice']]),
  approvalCards: true,
  openCard() {},
  ownerScreens: () => ({}),
})

const custom = (content: unknown) => ({ type: 'custom', content: JSON.stringify(content) })
const NO_CARD = { kind: 'text', text: '[自定义消息]' }

test.each<[object, object]>([
  [{ type: 'text', text: '[大笑][大笑]abc[无][OK]' }, { text: '😄😄abc[无]👌' }],
  [{ type: 'text', text: '好', custom: null }, { text: '好' }],
  [{ type: 'text', text: '请审核', custom: 'ExamineMsg;id;CG1;10102' }, { card: { billId: 'id', billType: '10102' } }],
  [
    { type: 'file', file: { url: 'javascript:alert(1)//http://a', name: 'a' } },
    { kind: 'file', url: undefined },
  ],
  [{ type: 'video', file: { url: 'https://a/b', ext: 'MOV' } }, { kind: 'video' }],
  [{ type: 'video', file: { url: 'https://a/b', ext: 'avi' } }, { kind: 'file' }],
  [{ type: 'audio', file: { dur: 900 } }, { seconds: 0 }],
  [{ type: 'custom', content: '{' }, NO_CARD],
  [custom(null), NO_CARD],
  [custom({ msgType: 'jinchang' }), NO_CARD],
  [custom({ msgType: 'jinchang', msgTitle: '车辆进厂' }), { card: { title: '车辆进厂', billNo: '' } }],
  [custom({ type: 1, data: { value: 2 } }), { kind: 'text', text: '[猜拳消息]' }],
  [
    custom({ type: 3, data: { catalog: 'xxy', chartlet: 'xxy040' } }),
    { kind: 'sticker', url: expect.stringMatching(/\/xxy\/xxy040\.png$/) },
  ],
  [custom({ type: 3, data: { catalog: 'xxy', chartlet: 'xxy041' } }), { kind: 'text', text: '' }],
  [custom({ msgType: 'lpUnSignAll', msgBody: '会员店甲,单号为:1', msgData: {} }), { card: { body: '单号为:1' } }],
  [
    custom({ msgType: 'dingdandingjin', msgData: { billID: 7 } }),
    { card: { layout: 'car', billId: '7', orderMoney: 0 } },
  ],
  [custom({ msgType: 'xunjia', msgData: 'XJ1' }), { card: { billNo: 'XJ1' } }],
  [
    {
      type: 'robot',
      content: {
        msgOut: 1,
        flag: 'bot',
        message: [{ type: 'template', content: [{ type: 'url', target: 'data:,' }] }],
      },
    },
    { pieces: [{ type: 'url', target: undefined }] },
  ],
  [
    {
      type: 'robot',
      content: {
        msgOut: 1,
        flag: 'faq',
        message: {
          match: [
            { score: 1, answer: '否' },
            { score: 9, answer: '是' },
          ],
        },
      },
    },
    { pieces: [{ texts: ['是'] }] },
  ],
  [{ type: 'hologram' }, { text: '[未知消息类型],请到手机或电脑客户端查看' }],
])('what shows of the message %j', (msg, content) =>
  expect(contentOf({ time: 0, ...msg } as Message)).toMatchObject(content),
)

test.each([
  ['AUDIO', { url: 'http://a/b', dur: 2000 }, { url: 'http://a/b?audioTrans&type=mp3', seconds: 2 }],
  ['AUDIO', { url: 'http://a/b.mp3', dur: 2000 }, { url: 'http://a/b.mp3' }],
  ['CUSTOM', { msgType: 'wangong', msgBody: '甲 乙', msgData: {} }, { card: { body: '乙', received: true } }],
  ['VIDEO', {}, { kind: 'nothing' }],
])('an archived %s', (msgType, attach, content) => {
  const record = { fromAccount: 'b', msgTimestamp: '1', msgType, attach: JSON.stringify(attach) }
  expect(fromArchive(record, { scene: 'p2p', to: 'b' }, 'a').content).toMatchObject(content)
})
