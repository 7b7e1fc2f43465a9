import { useLoad, type Loader } from '@shared/helpers/async'
import { useDraft } from '@shared/helpers/draft'
import { firstOf } from '@shared/helpers/merge'
import { existing } from '@shared/server/failure'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { reactive, toRef } from 'vue'

export interface Edited<Model> extends Loader {
  data: Model | undefined
  /** Writes nothing if a stored record was not changed. */
  save(write: (record: Model) => Promise<unknown>): Promise<void>
}

/**
 * The record that a screen edits: `read` gives a stored one, or a blank one that is new. Before it is left, the user is
 * asked about changes that are not saved.
 */
export function useEdited<Model extends object>(read: (isAgain: boolean) => Promise<Model>, isNew = false) {
  let write: (record: Model) => Promise<unknown>
  const draft = useDraft<Model | undefined, unknown>(undefined, {
    fetch: async (_id, isAgain) => existing(await read(!!isAgain)),
    store: (record) => write(record!),
    rowKey: firstOf('id'),
  })
  const loader = useLoad(async () => (isNew ? draft.start(await read(false)) : draft.load('')))
  guardUnsaved(() => draft.isChanged)

  return reactive({
    data: toRef(draft, 'record'),
    state: toRef(loader, 'state'),
    failure: toRef(loader, 'failure'),
    reload: loader.reload,
    async save(how: typeof write) {
      write = how
      if (isNew || draft.isChanged) await draft.save()
    },
  }) as Edited<Model>
}
