import { dayOf } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { forceToNumber } from '@shared/helpers/numbers'
import { zeros } from '@shared/helpers/records'
import { sumOf } from '../core/formats'
import { businessApi } from './businessApi'
import type { Service, Statistic, Summary } from './records'

export const TOTAL = '总'

export const listsOf = ({ summarys, services, dailys }: Partial<Statistic>) => ({
  summarys: summarys ?? [],
  services: (services ?? []).map((bill) => ({ ...bill, serviceds: bill.serviceds ?? [] })),
  dailys: dailys ?? [],
})

export async function loadStatistic(NameOrID: string): Promise<Statistic> {
  const { main, ...lists } = await businessApi.GetBusinessDetail({ NameOrID })
  return { main: { ...main, BusinessDate: dayOf(main.BusinessDate) }, ...listsOf(lists) }
}

/** For display only: a total of our own in place of the server's. */
export function withTotal(summarys: Summary[]): Summary[] {
  if (!summarys.length) return []
  const first = summarys.find(({ BillType }) => BillType === TOTAL)
  const rows = summarys.filter((row) => row !== first)
  // Of two, the server's second stays.
  if (rows.some(({ BillType }) => BillType === TOTAL)) return rows
  const sum = (field: keyof Summary) => forceToNumber(sumOf(rows.map((row) => row[field])), 2)
  const figures = {
    BillNum: sum('BillNum'),
    ReportNum: sum('ReportNum'),
    BillMoney: sum('BillMoney'),
    ReportMoney: sum('ReportMoney'),
  }
  return [...rows, { BillType: TOTAL, ...figures }]
}

function billedAs(BillType: string, services: Service[]) {
  const lines = services.map(({ serviceds }) => serviceds.filter((line) => line.BusinessCategory === BillType))
  return {
    cars: lines.filter(({ length }) => length).length,
    money: sumOf(lines.flat().map((line) => line.TaxInMoney)),
  }
}

/** Under edit: `counted` are the bills that the server made the summaries of. */
type StatisticDraft = Statistic & { counted: Service[] }
export const draftOf = (statistic: Statistic): StatisticDraft => ({ ...statistic, counted: [...statistic.services] })

/** With summaries that follow what the user has changed since then. */
export function recounted({ counted, ...statistic }: StatisticDraft): Statistic {
  const { main, summarys, services } = statistic
  const classes = new Set(services.flatMap(({ serviceds }) => serviceds.map((line) => line.BusinessCategory)))
  for (const { BillType } of summarys) classes.delete(BillType)
  const added = [...classes].map((BillType): Summary => ({
    ID: newGuid(),
    MainID: main.ID,
    EntInnerCode: main.EntInnerCode,
    PentID: main.PentID,
    BillType,
    ...zeros('BillNum', 'BillMoney', 'ReportNum', 'ReportMoney'),
  }))
  const rows = [...summarys, ...added].map((row) => {
    const [then, now] = [billedAs(row.BillType, counted), billedAs(row.BillType, services)]
    const [cars, money] = [now.cars - then.cars, forceToNumber(now.money - then.money, 2)]
    if (!cars && !money) return row
    const BillMoney = forceToNumber(forceToNumber(row.BillMoney) + money, 2)
    return { ...row, BillNum: forceToNumber(row.BillNum) + cars, BillMoney }
  })
  // A class that was only added here is left out when the changes have given it no cars and no money.
  return { ...statistic, summarys: rows.filter((row) => !added.includes(row)) }
}

const distinct = (texts: string[]) => [...new Set(texts.flatMap((text) => text?.split(',')).filter(Boolean))].join(',')

/** The chosen names first, then those that were there. Of the chosen alone, two may share a name. */
export function withPeople(names: string, chosen: { UserName: string }[]) {
  const added = chosen.map(({ UserName }) => UserName)
  return names ? distinct([...added, names]) : added.join(',')
}

/** The head and the lines of a bill, each with what it repeats of the other. */
export function inStep({ servicem, serviceds }: Service): Service {
  const { CarCode, CarType } = servicem
  return {
    servicem: {
      ...servicem,
      Money: forceToNumber(sumOf(serviceds.map((line) => line.TaxInMoney)), 2),
      BusinessCategorys: `,${distinct(serviceds.map((line) => line.BusinessCategory))},`,
      RepairerS: `,${distinct(serviceds.map((line) => line.RepairerS))},`,
    },
    serviceds: serviceds.map((line) => ({ ...line, CarCode, CarType })),
  }
}
