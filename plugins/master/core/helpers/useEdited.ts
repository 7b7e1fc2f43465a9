import { useLoad } from '@shared/helpers/async'
import { sameData } from '@shared/helpers/draft'
import { firstOf, mergeChanges } from '@shared/helpers/merge'
import { clone, isObject } from '@shared/helpers/records'
import { dialog } from '@shared/ui/dialog'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { watch } from 'vue'

type Labelled = { field: string; label: string }
type Fields = Record<string, unknown>

const plain = (value: unknown) =>
  isObject(value) || Array.isArray(value) ? JSON.stringify(value) : String(value ?? '')
const isSame = (a: unknown, b: unknown) => plain(a) === plain(b)

/** An input makes a text of an empty field and of a number, which changes nothing. */
export const withoutForms = <Model extends object>(mine: Model, base: Model): Model =>
  Object.fromEntries(
    Object.entries(mine).map(([field, value]) => {
      const former = (base as Fields)[field]
      return [field, isSame(value, former) ? former : value]
    }),
  ) as Model

/** The fields that both the user and somebody else have changed since `base`. */
export const contested = <Field extends Labelled>(fields: Field[], base: object, mine: object, theirs: object) =>
  fields.filter(({ field }) => {
    const [before, own, others] = [base, mine, theirs].map((record) => (record as Fields)[field])
    return !isSame(own, before) && !isSame(others, before) && !isSame(own, others)
  })

/** Whether the user's own texts shall stand. */
export const insists = (fields: Labelled[]) =>
  dialog.confirm(`${fields.map(({ label }) => `“${label}”`).join('、')}刚被他人修改，要换成您填写的吗？`, {
    cancelText: '先看看',
  })

/**
 * A record under edit, of a kind that its server only takes whole: `read` gives a stored one, or a blank one that is new.
 * Before it is left, the user is asked about changes that are not saved.
 */
export function useEdited<Model extends object>(read: (isAgain: boolean) => Promise<Model>, isNew = false) {
  const record = useLoad(() => read(false))
  let base: Model | undefined
  const keep = () => void (base = clone(record.data))
  watch(() => record.data, keep, { flush: 'sync' })

  const mine = () => withoutForms(clone(record.data!), base!)
  const isChanged = () => !!base && !sameData(mine(), base)
  guardUnsaved(isChanged)

  /**
   * Writes what the user has changed into the newest record, which keeps the changes of others. When both have changed one
   * of the `fields`, the user is asked. Resolves with false when the user wants to see the other's text first.
   */
  async function save(write: (record: Model) => Promise<unknown>, fields: Labelled[]): Promise<boolean> {
    if (!isNew && !isChanged()) return true
    const theirs = isNew ? base! : await read(true)
    const own = mine()
    const merged = mergeChanges(base!, own, theirs, { rowKey: firstOf('id') })
    const both = contested(fields, base!, own, theirs)
    if (!both.length) {
      await write(merged)
      keep()
      return true
    }
    const isMine = await insists(both)
    const shown = isMine ? {} : Object.fromEntries(both.map(({ field }) => [field, (theirs as Fields)[field]]))
    record.data = { ...merged, ...shown }
    base = clone(theirs)
    return isMine && save(write, fields)
  }

  return Object.assign(record, { save })
}

export type Edited<Model extends object> = ReturnType<typeof useEdited<Model>>
