import { put } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import type { ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import type { ClientRecord } from '@shop/ui/customers/records'
import { clientApi } from '../clientApi'
import { useClientDraft } from '../clientDraft'
import { useSharing } from '../sharing'
import { mayChangeSharing, toForm, toServer } from './rules'

/** What sets the editor of one kind of partner apart, besides its rows. */
export interface PartnerKind {
  noun: string
  /** Its field table: the file, and where the company keeps its own. */
  table: [fileName: string, path: string]
  /** What the request for a record holds beside its id. */
  asked?: { flag: 0 }
  /** Loads without the busy sign. */
  quiet?: boolean
  /** Turns a blank customer into a new partner of this kind. */
  begin(record: ClientRecord): Promise<unknown>
  /** The checks that follow the form's own. They tell the user, or ask. */
  accepts?(record: ClientRecord): boolean | Promise<boolean>
  /** Changes the copy that is sent. */
  toServer?(record: ClientRecord): void
}

/** The partner that the query's `clientID` names, or a new one, and what the server adds to it while the user types. */
export function usePartnerEdit(kind: PartnerKind) {
  const { clientID } = useScreen<{ clientID: string }>().query
  const draft = useClientDraft({
    asked: kind.asked,
    toForm,
    toServer(record) {
      toServer(record)
      kind.toServer?.(record)
    },
  })

  async function open() {
    if (clientID) return draft.load(clientID, !kind.quiet)
    const record = draft.blank()
    await kind.begin(record)
    draft.start(record)
  }

  async function chooseType({ id, text }: ClientType) {
    const master = put(draft.record.master, { TypeInnerCode: id, TypeCode: text })
    if (master.ClientCode) return
    const { InnerCode } = await clientApi.getClientCode({ ClientKind: String(master.ClientKind), TypeInnerCode: id })
    master.ClientCode ||= InnerCode
  }

  const sharing = useSharing(
    'client',
    () => draft.record,
    () => mayChangeSharing(draft.record.master),
  )

  return { kind, title: `${clientID ? '编辑' : '新增'}${kind.noun}`, draft, open, chooseType, sharing }
}

export type PartnerEdit = ReturnType<typeof usePartnerEdit>
