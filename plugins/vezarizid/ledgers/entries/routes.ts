import { screenRoute } from '@shared/screens'
import type { Component } from 'vue'
import type { EntryType } from './entryKinds'

const editor = () => import('./EntryEditor.vue')
const detail = () => import('./EntryDetail.vue')
const drafts = () => import('./EntryDrafts.vue')

const entryRoute = (path: string, screen: () => Promise<Component>, type: EntryType) => ({
  ...screenRoute(path, screen),
  props: { type },
})

export default [
  entryRoute('/occurRecvAccIndex', editor, 20105),
  entryRoute('/occurPayAccIndex', editor, 20106),
  entryRoute('/occurRecvInvoiceIndex', editor, 20203),
  entryRoute('/occurPayInvoiceIndex', editor, 20204),
  entryRoute('/occurRecvAccDetail', detail, 20106),
  entryRoute('/occurRecvInvoiceDetail', detail, 20204),
  entryRoute('/occurRecvAccTemp', drafts, 20105),
  entryRoute('/occurRecvInvoiceTemp', drafts, 20203),
]
