import type { Message } from '../../../plugins/shared/chat/records'
import { route } from '../../core/http'
import { register } from '../../core/world'
import { people } from '../shop/people'
import { accountOf, PRINTER, ROBOT } from './accounts'
import { addImMessages, deliver, markRead } from './hub'

const printStation = register(() => ({ delay: 300 }))

// How many milliseconds the station takes to read an instruction: /sandbox/printer?delay=2100.
route('/sandbox/printer', ({ query }) => void printStation.set('delay', Number(query.delay)))

const robotReply = (to: string) => ({
  scene: 'p2p' as const,
  type: 'robot' as const,
  from: ROBOT.account,
  to,
  content: { flag: 'bot' as const, msgOut: true, message: [{ type: 'text', content: '您好，请问有什么可以帮您？' }] },
})

/** What the accounts that no person holds do with a message. */
export function playScripts(msg: Message) {
  if (msg.to === PRINTER) setTimeout(() => markRead(PRINTER, msg), printStation.get('delay'))
  if (msg.to === ROBOT.account) setTimeout(() => deliver(robotReply(msg.from)), 200)
}

const said = (name: string, minutesAgo: number, text: string) => ({
  scene: 'team' as const,
  type: 'text' as const,
  from: accountOf(people.find(({ EmpName }) => EmpName === name)!),
  to: '7001',
  text,
  time: Date.now() - minutesAgo * 60_000,
})

addImMessages(() => [
  said('周丽', 95, '5W-30 机油到货了，已经入到油品仓。'),
  said('赵敏', 20, '下午三点有两台预约保养，请车间留出工位。'),
])
