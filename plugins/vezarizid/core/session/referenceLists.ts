import { delay } from '@shared/helpers/async'
import { TransportFailure } from '@shared/server/failure'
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

const PAUSE = 5000

/** On a phone without the lists no bill can be saved, and no screen would ask for them again. */
async function untilAnswered<List>(ask: () => Promise<List>): Promise<List> {
  try {
    return await ask()
  } catch (error) {
    if (!(error instanceof TransportFailure) || error.status) throw error
    await delay(PAUSE)
    return untilAnswered(ask)
  }
}

async function setOtherInfo() {
  keep(splitByKind(await untilAnswered(() => loginApi.getOtherInfo({ Kind: 0 }))))
  keep({ checkSet: await untilAnswered(() => loginApi.checkSet()) })
}

/** For what must not go on without them. On a phone's first start they may still be on their way. */
export async function needInvoiceTypes() {
  if (!stored.otherInfo.get()?.InvoiceType) keep({ InvoiceType: await loginApi.getInvoiceType() })
}

/** Each list that the server refuses stays as an earlier session left it. */
export const loadReferenceLists = (EntInnerCode: string) =>
  Promise.all([
    setOtherInfo(),
    untilAnswered(() => loginApi.getInvoiceType()).then((InvoiceType) => keep({ InvoiceType })),
    untilAnswered(() => loginApi.getSettleName()).then((types) => keep({ SettleName: types, SettleType: types })),
    untilAnswered(() => loginApi.getCashBankCode({ EntInnerCode })).then((CashBankCode) => keep({ CashBankCode })),
  ])
