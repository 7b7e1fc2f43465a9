import { screenRoute } from '@shared/screens'
import type { Component } from 'vue'
import type { EntryType } from './entryKinds'

const editor = () => import('./EntryEditor.vue')
const detail = () => import('./EntryDetail.vue')
const drafts = () => import('./EntryDrafts.vue')

const entryRoute = <Given extends object = object>(
  path: string,
  screen: () => Promise<Component>,
  type: EntryType,
) => ({
  ...screenRoute<Given>(path, screen),
  props: { type },
})

type DraftsQuery = { billType?: EntryType; EntInnerCode?: string }

export const entryScreens = {
  occurRecvAccIndex: entryRoute('/occurRecvAccIndex', editor, 20105),
  occurPayAccIndex: entryRoute('/occurPayAccIndex', editor, 20106),
  occurRecvInvoiceIndex: entryRoute('/occurRecvInvoiceIndex', editor, 20203),
  occurPayInvoiceIndex: entryRoute('/occurPayInvoiceIndex', editor, 20204),
  occurRecvAccDetail: entryRoute('/occurRecvAccDetail', detail, 20106),
  occurRecvInvoiceDetail: entryRoute('/occurRecvInvoiceDetail', detail, 20204),
  occurRecvAccTemp: entryRoute<DraftsQuery>('/occurRecvAccTemp', drafts, 20105),
  occurRecvInvoiceTemp: entryRoute<DraftsQuery>('/occurRecvInvoiceTemp', drafts, 20203),
}
