import { reactive } from 'vue'

type Getter = `${'GET' | 'Get'}_${string}`
type MutationOf<Name> = Name extends `${'GET' | 'Get'}_${infer Tag}` ? `MUTATION_${Tag}` : never

interface Slot<Name extends Getter = Getter, Value = unknown> {
  getter: Name
  initial: Value
}

type Slots<Table extends Record<string, Slot>> = {
  readonly [Key in keyof Table as Key | Table[Key]['getter']]: Table[Key]['initial']
} & {
  [Key in keyof Table as MutationOf<Table[Key]['getter']>]: (value: Table[Key]['initial']) => void
}

/** A row of a slot table. The getter "Get_X" implies the mutation "MUTATION_X". */
export const slot = <Name extends Getter, Value = Record<string, unknown>>(
  getter: Name,
  initial = {} as Value,
): Slot<Name, Value> => ({ getter, initial })

/** Places where one screen leaves something for another. A slot holds what it was given itself, not a copy. */
export function handOverSlots<Table extends Record<string, Slot>>(table: Table) {
  const slots = reactive<Record<string, unknown>>({})
  for (const [key, { getter, initial }] of Object.entries(table)) {
    slots[key] = initial
    slots[getter.replace(/^get/i, 'MUTATION')] = (value: unknown) => void (slots[key] = value)
    Object.defineProperty(slots, getter, { get: () => slots[key] })
  }
  return slots as Slots<Table>
}
