/*
 * Keeps one branch's wash machine and answers requests for its box number, the car in it and the
 * stop command.
 */
import { refuse } from '../../core/http'
import { collection } from '../../core/world'
import { companies } from './people'
import { shopActions, type Caller } from './server'

/** One branch has a machine, and a car is in it. */
const machines = collection(() => [
  { EntInnerCode: companies[1]!.EntInnerCode, BoxNo: 'XC-0571-02', CarCode: '浙A6K218' },
])

/**
 * A caller whose branch has no machine gets undefined: FW08011 then answers without a plate, and
 * FW08010 refuses.
 */
const machineOf = ({ person }: Caller) => machines.find(({ EntInnerCode }) => EntInnerCode === person.EntInnerCode)

shopActions({
  JC10019: () => ({ EntConfige: machines.map(({ EntInnerCode, BoxNo }) => ({ EntInnerCode, OptionValue1: BoxNo })) }),
  FW08011: (_data, caller) => ({ CarCode: machineOf(caller)?.CarCode }),
  FW08010({ BoxNo, Type }, caller) {
    const machine = machineOf(caller)
    if (!machine || machine.BoxNo !== BoxNo) return refuse('无法找到该洗车机')
    // Other types are accepted too, but leave the car in place.
    if (Type === 'stop') machine.CarCode = ''
  },
})
