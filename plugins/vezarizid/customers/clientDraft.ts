import type { ClientRecord } from '@shared/customers/records'
import { useDraft, type Draft } from '@shared/helpers/draft'
import { isOn } from '@shared/helpers/records'
import { reportUnexpected } from '@shared/server/failure'
import { watch } from 'vue'
import { newClient, tieParts } from './client'
import { clientApi } from './clientApi'

interface Options {
  /** No busy sign: the screen shows by itself that a save failed. */
  quiet?: boolean
  /** For a form that holds some values otherwise than the server does. Both change the record in place. */
  toForm?(record: ClientRecord): void
  toServer?(record: ClientRecord): void
}

/** A reply may lack the parts that the partner has nothing in, and say in any way that a reminder is closed. */
function completed(reply: ClientRecord): ClientRecord {
  const given = Object.entries(reply).filter(([, part]) => part != null)
  const record: ClientRecord = { ...newClient(), ...Object.fromEntries(given) }
  for (const tip of record.tips) tip.FlagOver = isOn(tip.FlagOver) ? 1 : 0
  return record
}

/** The one way in which screens load and save a partner. It starts as a new customer. */
export function useClientDraft({ quiet, toForm, toServer }: Options = {}) {
  function inForm(record: ClientRecord) {
    toForm?.(record)
    return record
  }
  const draft = useDraft(inForm(newClient()), {
    rowIds: ['ID', 'EntInnerCode'],
    fetch: async (ID, loading) => inForm(completed(await clientApi.getClientInfoByID({ ID }, loading && !quiet))),
    store(record, isNew) {
      toServer?.(record)
      return clientApi.saveEntity({ ...tieParts(record), flag: isNew ? 1 : 2 }, !quiet)
    },
  })
  return Object.assign(draft, {
    blank: () => inForm(newClient()),
    refreshSpelling: spellingOf(draft),
  })
}

export type ClientDraft = ReturnType<typeof useClientDraft>

/** Spells the name anew when it has changed. The spelling only helps searches, so a failure stops nothing. */
function spellingOf(draft: Draft<ClientRecord>) {
  let spelt = ''
  watch(
    () => draft.record,
    ({ master }) => (spelt = master.ClientNameSpell ? master.ClientName : ''),
    { flush: 'sync' },
  )
  return async () => {
    const { master } = draft.record
    const { ClientName: name, ClientNameSpell: before } = master
    if (name === spelt) return
    try {
      const spelling = name && (await clientApi.getSpell({ str: name }))
      if (draft.record.master.ClientName !== name) return
      spelt = name
      // The user may have begun to type one meanwhile.
      if (master.ClientNameSpell === before) master.ClientNameSpell = spelling
    } catch (error) {
      reportUnexpected(error)
    }
  }
}
