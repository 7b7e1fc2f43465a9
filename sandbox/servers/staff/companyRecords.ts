/*
 * Gives staff records that belong to a company their common rules for listing, reading, saving and
 * removing. Reading goes through `companyAskedFor`, so agency users can see other companies.
 * Changing goes through `writable`, which adds that the record must be of the person's own
 * company. The functions work directly on the array they are given, and rows come back as the
 * stored objects, so changes to them last.
 */
import type { Condition } from '../../../plugins/vezarizid/staffory/core/server/listRequest'
import { type Fields, refuse } from '../../core/http'
import { PENT_ID, type Person } from '../shop/people'
import { companyAskedFor } from './account'
import { meeting, pageOf } from './server'

export interface CompanyRecord extends Fields {
  ID: string
  EntInnerCode: string
  PentID: string
}

export const stampOf = ({ EntInnerCode }: Pick<Person, 'EntInnerCode'>) => ({ EntInnerCode, PentID: PENT_ID })

export const ofOwnCompany = <Row extends CompanyRecord>(rows: Row[], person: Person) =>
  rows.filter(({ EntInnerCode }) => EntInnerCode === person.EntInnerCode)

/** The company that a list's conditions name, if the person may look at it. */
export function companyOfList({ conditionalModel = [] }: Fields, person: Person) {
  // Matching the end of the name also finds a field with a prefix before it. Without such a
  // condition the list shows the person's own company.
  const named = (conditionalModel as Condition[]).find(({ FieldName }) => FieldName.endsWith('EntInnerCode'))
  return companyAskedFor({ Name: named?.FieldValue ?? person.EntInnerCode, ID: PENT_ID }, person)
}

export function companyPage<Row extends CompanyRecord>(rows: Row[], request: Fields, person: Person) {
  const company = companyOfList(request, person)
  return pageOf(
    meeting(
      rows.filter(({ EntInnerCode }) => EntInnerCode === company),
      request,
    ),
    request,
  )
}

export function readable<Row extends CompanyRecord>(rows: Row[], id: string, person: Person) {
  const row = rows.find(({ ID }) => ID === id) ?? refuse('数据不存在或已被删除')
  companyAskedFor({ Name: row.EntInnerCode, ID: row.PentID }, person)
  return row
}

/** Even an agency user changes only their own company's records. */
export function writable<Row extends CompanyRecord>(rows: Row[], id: string, person: Person) {
  const row = readable(rows, id, person)
  return row.EntInnerCode === person.EntInnerCode ? row : refuse('您没有权限修改该单位的数据')
}

/** Saves a record of which a company has one for each `key`. */
export function keepOnce<Row extends CompanyRecord>(
  rows: Row[],
  given: Fields,
  person: Person,
  key: (row: Fields) => unknown,
  twinText: string,
) {
  const known = given.ID ? writable(rows, given.ID, person) : undefined
  // The record being saved is skipped, so it can keep its key; only another record of the same
  // company counts as a twin.
  if (rows.some((row) => row !== known && row.EntInnerCode === person.EntInnerCode && key(row) === key(given)))
    refuse(twinText)
  // ID and stamp are assigned after the given fields, so a request can neither choose the ID nor
  // move a record to another company.
  const row = Object.assign(known ?? {}, given, { ID: known?.ID ?? crypto.randomUUID() }, stampOf(person)) as Row
  if (!known) rows.push(row)
  return row
}

/**
 * `writable` refuses an unknown id, so `indexOf` finds the row. With -1, `splice` would remove the
 * last one.
 */
export const removeRecord = <Row extends CompanyRecord>(rows: Row[], id: string, person: Person) =>
  void rows.splice(rows.indexOf(writable(rows, id, person)), 1)
