/*
 * Plays the chat accounts that no person holds, and seeds the chats that are there after a reset.
 * `playScripts` takes a message, lets the printer or the robot react through the hub after a short
 * delay, and then passes it to the scripts that other servers have added. A command also fills one
 * long chat directly, without delivering its messages.
 */
import type { Message } from '../../../plugins/shared/chat/records'
import { command } from '../../core/http'
import { now } from '../../core/time'
import { people } from '../shop/people'
import { accountOf, GATE, PRINTER, ROBOT } from './accounts'
import { addImMessages, changeChat, deliver, markRead, stamp } from './hub'

const robotReply = (to: string) => ({
  scene: 'p2p' as const,
  type: 'robot' as const,
  from: ROBOT.account,
  to,
  content: { flag: 'bot' as const, msgOut: true, message: [{ type: 'text', content: '您好，请问有什么可以帮您？' }] },
})

const scripts: ((msg: Message) => void)[] = []

/** Lets another server's accounts answer. */
export const addImScript = (script: (msg: Message) => void) => void scripts.push(script)

/** What the accounts that no person holds do with a message. */
export function playScripts(msg: Message) {
  if (msg.to === PRINTER) setTimeout(() => markRead(PRINTER, msg), 300)
  // The reply goes through `deliver`, which runs no scripts, so the robot cannot set itself off.
  if (msg.to === ROBOT.account) setTimeout(() => deliver(robotReply(msg.from)), 200)
  for (const script of scripts) script(msg)
}

/**
 * `name` must be one of the sample people: an unknown one makes `accountOf` throw.
 */
const said = (name: string, minutesAgo: number, text: string) => ({
  scene: 'team' as const,
  type: 'text' as const,
  from: accountOf(people.find(({ EmpName }) => EmpName === name)!),
  to: '7001',
  text,
  time: Date.now() - minutesAgo * 60_000,
})

const carEntry = (car: object) => ({
  scene: 'p2p' as const,
  type: 'custom' as const,
  from: GATE,
  to: accountOf(people[0]!),
  content: JSON.stringify({ msgType: 'lprjinchang', msg: '车辆进厂', msgData: { ...car, carInTime: now() } }),
})

addImMessages(() => [
  said('周丽', 95, '5W-30 机油到货了，已经入到油品仓。'),
  said('赵敏', 20, '下午三点有两台预约保养，请车间留出工位。'),
  carEntry({ carCode: '浙A8K21F', carBrand: '大众', clientName: '张伟', clientID: 'client-1' }),
])

// Gives the owner a chat of so many messages with the first adviser: /sandbox/longChat?count=2000.
command('/sandbox/longChat', ({ query }) => {
  const [me, to] = people.map(accountOf) as [string, string]
  // A missing or unreadable count gives 0.
  const count = Math.min(Number(query.count) || 0, 5000)
  const msgs = Array.from({ length: count }, (_, index) => {
    const [flow, from] = index % 2 ? (['out', me] as const) : (['in', to] as const)
    // Times rise with the index, as a chat keeps its oldest message first and `changeChat` does
    // not sort. With a count of 3 they lie 3, 2 and 1 minutes back.
    const time = Date.now() - (count - index) * 60_000
    return { ...stamp({ scene: 'p2p', type: 'text', from, to, text: `第${index + 1}条消息`, time }), flow }
  })
  // Replaces the owner's messages in this chat; the adviser's copy stays as it was.
  changeChat(me, { scene: 'p2p', to }, { msgs, updateTime: Date.now() })
})
