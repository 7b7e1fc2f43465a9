/** A bill's states from "expected" on, each with the colour code of its badge. */
const COLORS: Record<string, string> = {
  待进厂: '5',
  待派工: '2',
  已派工: '3',
  正在维修: '4',
  暂停维修: '1',
  维修完毕: '8',
  待结算: '7',
}

/** The badge of a state that a list gives in words. */
export const namedState = (status = '') => ({ status, color: status === '已结算' ? '6' : (COLORS[status] ?? '1') })

export const stateOf = (Process?: number) => namedState(Object.keys(COLORS)[Number(Process) + 1])
