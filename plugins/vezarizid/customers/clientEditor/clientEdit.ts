/*
 * Drives the editing of one customer: opening or starting the draft, choosing a type and taking
 * over an offer from the platform. `open` comes first, as the other steps work on the draft's
 * current record.
 */
import type { Contact } from '@shared/customers/records'
import { latest } from '@shared/helpers/async'
import type { ClientType } from '@shared/ui/tree/ClientTypeRow.vue'
import { adoptClient, onWeChatPlatform } from '../client'
import { clientApi } from '../clientApi'
import { useClientDraft } from '../clientDraft'
import type { ClientOffer } from '../records'
import { shareByDefault } from '../sharing'
import { toForm, toServer } from './rules'

/** The customer under edit, and what the server adds to it while the user types. */
export function useClientEdit() {
  const draft = useClientDraft({ toForm, toServer })
  const askCode = latest(clientApi.getClientCode)

  async function open(clientID?: string) {
    if (clientID) return draft.load(clientID, true)
    const record = draft.blank()
    await shareByDefault(record, 'client')
    draft.start(record)
  }

  async function chooseType({ id, text }: ClientType) {
    const master = Object.assign(draft.record.master, { TypeInnerCode: id, TypeCode: text })
    if (master.ClientCode) return
    const { InnerCode } = await askCode({ ClientKind: '1', TypeInnerCode: id })
    // The user may have typed a code while the request ran; `||=` keeps it.
    master.ClientCode ||= InnerCode
  }

  /** What the head office's WeChat platform knows under a new customer's mobile. */
  async function offerFor({ Mobile }: Contact) {
    const offer = Mobile && draft.isNew && onWeChatPlatform() && (await clientApi.checkClientInfo({ Mobile }))
    // `isNew` is asked again because the customer may have been saved during the wait, and an
    // offer is meant for new ones.
    return offer && offer.clientinfo && draft.isNew ? offer : undefined
  }

  // The offer arrives in the server's form, so the merged record goes through `toForm` again.
  const adopt = (offer: ClientOffer) => toForm(Object.assign(draft.record, adoptClient(draft.record, offer)))

  return { draft, open, chooseType, offerFor, adopt }
}

export type ClientEdit = ReturnType<typeof useClientEdit>
