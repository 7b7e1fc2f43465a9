import { loginApi } from '@shared/server/shopApi'
import type { CodedEntry, CodedListName, OtherInfo } from '@shared/session/records'
import { stored } from '@shared/session/stored'

const KINDS: Record<CodedListName, number> = {
  PackMethod: 1,
  TransportMethod: 2,
  Brand: 7,
  Unit: 8,
  Color: 9,
  BusinessCategory: 10,
  FeeItem: 11,
  EngineOilLevel: 13,
  CarLevel: 14,
  OilName: 15,
  ClientSource: 16,
  Tags: 18,
  cardSort: 19,
  ServiceCycle: 20,
  Tag: 21,
  Vender: 23,
  ExamDescription: 25,
  ItemKindList: 28,
}

function splitByKind(entries: CodedEntry[]): OtherInfo {
  const offered = entries.filter(({ Kind, NumValue }) => !(Number(Kind) === KINDS.FeeItem && Number(NumValue) === 1))
  return Object.fromEntries(
    Object.entries(KINDS).map(([name, kind]) => [name, offered.filter(({ Kind }) => Number(Kind) === kind)]),
  )
}

/** Reads, changes and writes in one go, so that replies arriving in any order lose nothing. */
const keep = (members: OtherInfo) => stored.otherInfo.set({ ...stored.otherInfo.get(), ...members })

export async function setOtherInfo() {
  keep(splitByKind(await loginApi.getOtherInfo({ Kind: 0 })))
  keep({ checkSet: await loginApi.checkSet() })
}

/** Each list that fails to load stays as an earlier session left it. */
export const loadReferenceLists = (EntInnerCode: string) =>
  Promise.all([
    setOtherInfo(),
    loginApi.getInvoiceType().then((InvoiceType) => keep({ InvoiceType })),
    loginApi.getSettleName().then((types) => keep({ SettleName: types, SettleType: types })),
    loginApi.getCashBankCode({ EntInnerCode }).then((CashBankCode) => keep({ CashBankCode })),
  ])
