import { refuse } from '../../../core/http'
import { collection } from '../../../core/world'
import type { Head } from '../books'
import { companies } from '../people'
import { shopActions } from '../server'

export const AutoWash = { waiting: 0, washing: 1, done: 2, stopped: 3 }

interface Machine {
  EntInnerCode: string
  BoxNo: string
  CarCode: string
  /** The bill of the car that is in it. */
  head?: Head
}

/** One branch has a machine, and a car is in it. */
const machines = collection<Machine>(() => [
  { EntInnerCode: companies[1]!.EntInnerCode, BoxNo: 'XC-0571-02', CarCode: '浙A6K218' },
])

const machineOf = (company: string) => machines.find(({ EntInnerCode }) => EntInnerCode === company)

/** The car that was in the machine is done when the next one drives in. */
export function startWashing(head: Head) {
  const machine = machineOf(head.EntInnerCode)
  if (!machine) return
  if (machine.head?.AutoWashState === AutoWash.washing) machine.head.AutoWashState = AutoWash.done
  head.AutoWashState = AutoWash.washing
  Object.assign(machine, { head, CarCode: head.CarCode })
}

shopActions({
  JC10019: () => ({ EntConfige: machines.map(({ EntInnerCode, BoxNo }) => ({ EntInnerCode, OptionValue1: BoxNo })) }),
  FW08011: (_data, { person }) => ({ CarCode: machineOf(person.EntInnerCode)?.CarCode }),
  FW08010({ BoxNo, Type }, { person }) {
    const machine = machineOf(person.EntInnerCode)
    if (!machine || machine.BoxNo !== BoxNo) return refuse('无法找到该洗车机')
    // Started by hand, it goes on with the car that it had.
    machine.CarCode = Type === 'stop' ? '' : (machine.head?.CarCode ?? '浙A6K218')
    if (machine.head) machine.head.AutoWashState = Type === 'stop' ? AutoWash.stopped : AutoWash.washing
  },
})
