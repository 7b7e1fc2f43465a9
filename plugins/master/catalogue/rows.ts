/*
 * Helpers that filter, name and group the rows of a catalogue reply.
 */
import type { PartRow } from './records'

/**
 * Accepts 1 as well as "1"; missing rows give an empty list.
 */
export const enabled = <Row extends Pick<PartRow, 'enable'>>(rows?: Row[] | null) =>
  rows?.filter(({ enable }) => String(enable) === '1') ?? []

export const nameOf = ({ timer_name, kps_name }: PartRow) => timer_name || kps_name

/**
 * A Set keeps the order of first occurrence, which `groupedBy` relies on.
 */
export const distinct = <Value>(values: Value[]) => [...new Set(values)]

/** In the order in which each key first occurs. */
export const groupedBy = <Row, Key extends keyof Row>(rows: Row[], field: Key) =>
  distinct(rows.map((row) => row[field])).map((key) => ({ key, rows: rows.filter((row) => row[field] === key) }))
