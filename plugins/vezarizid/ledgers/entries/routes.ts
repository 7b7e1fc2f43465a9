/*
 * Declares the routes of the entry screens. Three components serve eight routes: each route hands
 * its component a `type` that tells it which kind of entry to use. Editors have a route for each
 * direction, while details and drafts have one for debts and one for invoices.
 */
import { screenRoute } from '@shared/screens'
import { INVOICE_TO_ISSUE, INVOICE_TO_RECEIVE, PAYABLE_ENTRY, RECEIVABLE_ENTRY } from '@shop/core/billTypes'
import type { Component } from 'vue'
import type { EntryType } from './entryKinds'

/**
 * The screens are imported inside functions, so their code is fetched only when a route asks for
 * it.
 */
const editor = () => import('./EntryEditor.vue')
const detail = () => import('./EntryDetail.vue')
const drafts = () => import('./EntryDrafts.vue')

/**
 * `Given` types the query that callers may pass; `type` is fixed by the route and reaches the
 * screen as a prop.
 */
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
  occurRecvAccIndex: entryRoute('/occurRecvAccIndex', editor, RECEIVABLE_ENTRY),
  occurPayAccIndex: entryRoute('/occurPayAccIndex', editor, PAYABLE_ENTRY),
  occurRecvInvoiceIndex: entryRoute('/occurRecvInvoiceIndex', editor, INVOICE_TO_RECEIVE),
  occurPayInvoiceIndex: entryRoute('/occurPayInvoiceIndex', editor, INVOICE_TO_ISSUE),
  occurRecvAccDetail: entryRoute('/occurRecvAccDetail', detail, PAYABLE_ENTRY),
  occurRecvInvoiceDetail: entryRoute('/occurRecvInvoiceDetail', detail, INVOICE_TO_ISSUE),
  occurRecvAccTemp: entryRoute<DraftsQuery>('/occurRecvAccTemp', drafts, RECEIVABLE_ENTRY),
  occurRecvInvoiceTemp: entryRoute<DraftsQuery>('/occurRecvInvoiceTemp', drafts, INVOICE_TO_RECEIVE),
}
