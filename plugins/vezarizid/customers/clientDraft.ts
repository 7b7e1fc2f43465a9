import { useDraft } from '@shared/helpers/draft'
import { given, isOn } from '@shared/helpers/records'
import { withHead } from '@shared/server/failure'
import type { ClientRecord } from '@shop/ui/customers/records'
import { newClient, tieParts } from './client'
import { clientApi } from './clientApi'
import { spellingOf } from './spelling'

interface Options {
  /** What the request for a record holds beside its id. */
  asked?: { flag: 0 }
  /** A save shows the busy sign. */
  loading?: boolean
  /** For a form that holds some values otherwise than the server does. Both change the record in place. */
  toForm?(record: ClientRecord): void
  toServer?(record: ClientRecord): void
}

/**
 * Fills in the parts that the reply leaves out where the partner has nothing, and reads the reminders' flags in any
 * form.
 */
function completed(reply: ClientRecord): ClientRecord {
  const record: ClientRecord = { ...newClient(), ...given(withHead(reply)) }
  for (const tip of record.tips) tip.FlagOver = isOn(tip.FlagOver) ? 1 : 0
  return record
}

/** The one way in which screens load and save a partner. It starts as a new customer. */
export function useClientDraft({ asked, loading: savesBusily, toForm, toServer }: Options = {}) {
  function inForm(record: ClientRecord) {
    toForm?.(record)
    return record
  }
  const draft = useDraft(inForm(newClient()), {
    fetch: async (ID, loading) => inForm(completed(await clientApi.getClientInfoByID({ ID, ...asked }, loading))),
    store(record, isNew) {
      toServer?.(record)
      return clientApi.saveEntity({ ...tieParts(record), flag: isNew ? 1 : 2 }, savesBusily)
    },
  })
  return Object.assign(draft, {
    blank: () => inForm(newClient()),
    refreshSpelling: spellingOf(() => draft.record.master, 'ClientName', 'ClientNameSpell'),
  })
}
