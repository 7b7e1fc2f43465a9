// A card's state and password, and what has happened to it.
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { type Bill, type Clerk, type MoneyEntry, moneyLedger, sum } from '../books'
import { requireRight, Right, shopActions } from '../server'
import { type Card, cardById, cardChanges, cards, CardState, holderOf, noteChange, stateOf } from './cards'

const [ACTIVATING, DISABLING] = [2612, 2618]
/**
 * Serves both as the title written by activate and as the key by which movementsOf finds
 * activations again, so the two must stay the same text.
 */
const ACTIVATED = '激活会员卡'

/**
 * Changes the state only after the check, since refuse throws. A second activation of the same
 * card is therefore refused and leaves no second entry in the change log.
 */
export function activate(record: Card, clerk: Clerk) {
  if (record.card.FlagState !== CardState.awaitsActivation) refuse('该会员卡无需激活')
  record.card.FlagState = CardState.usable
  noteChange(record, ACTIVATED, '待激活 → 正常', clerk)
}

export function setDisabled(record: Card, disabled: boolean, clerk: Clerk) {
  // The card must be in the state that the switch starts from, so repeating a request is refused.
  // The check goes through stateOf: a card past its end date counts as expired and cannot be
  // disabled, although its stored state is still usable.
  const [from, to] = disabled ? [CardState.usable, CardState.disabled] : [CardState.disabled, CardState.usable]
  if (stateOf(record.card) !== from) refuse('该会员卡的状态已变更')
  record.card.FlagState = to
  noteChange(record, disabled ? '禁用会员卡' : '解禁会员卡', disabled ? '正常 → 禁用' : '禁用 → 正常', clerk)
}

const SUMMARIES: Record<number, string> = { 31001: '会员开卡', 31002: '会员充值', 10202: '销售消费', 10203: '销售退货' }

function movement({ card }: Card, entries: MoneyEntry[], origin: Fields) {
  // Adds up one direction of one book. Entries of 100 and -30 in cardMoney give 100 for sign 1 and
  // 30 for sign -1, so both columns hold positive figures.
  const moved = (book: string, sign: number) =>
    sum(entries, (entry) => entry.book === book && Math.max(0, sign * entry.amount))
  const { ClientName, ClientNameSpell, ClientMobile: Mobile } = holderOf(card)
  return {
    CardID: card.ID,
    CardCode: card.CardCode,
    CardTypeID: card.CardTypeID,
    CardTypeName: card.CardTypeName,
    OpenCardEntInnerCode: card.EntInnerCode,
    OpenCardEntName: card.EntName,
    ClientName,
    ClientNameSpell,
    Mobile,
    IncMoney: moved('cardMoney', 1),
    DecMoney: moved('cardMoney', -1),
    CardCenterMoney: 0,
    IncIntegral: moved('points', 1),
    DecIntegral: moved('points', -1),
    ...origin,
  }
}

/**
 * Needs at least one entry, as the row takes its time from the first. movementsOf ensures this by
 * taking its bills from the entries themselves.
 */
function byBill(entries: MoneyEntry[], { master }: Bill) {
  const { BillType, BillNo, ID, PersonName, OperatorName, EntInnerCode, EntName, BillRemark } = master
  const source = { OpBillDate: entries[0]!.at, OpBillType: BillType, OpBillNo: BillNo, OpBillID: ID }
  const Summary = `${SUMMARIES[BillType] ?? '服务消费'} ${BillNo}`
  return { ...source, Summary, PersonName, OperatorName, EntInnerCode, EntName, Remark: BillRemark }
}

/** One row for each bill that touched the card, and one for its activation. */
function movementsOf(record: Card) {
  const entries = moneyLedger.filter(({ holder }) => holder === record.card.ID)
  // A bill may post money, points and uses at once; the Set reduces its entries to one bill
  // object, and so to one row.
  const ofBills = [...new Set(entries.map(({ bill }) => bill))].map((bill) => {
    const own = entries.filter((entry) => entry.bill === bill)
    return movement(record, own, byBill(own, bill))
  })
  // Without entries all four amounts are 0. Other changes, such as a new password, are left out.
  const adjustments = cardChanges
    .filter(({ SourceID, Title }) => SourceID === record.card.ID && Title === ACTIVATED)
    .map((change) => movement(record, [], { ...change, OpBillDate: change.CreateTime, Summary: change.Title }))
  return [...ofBills, ...adjustments]
}

shopActions({
  HY03009({ ID }, caller) {
    requireRight(caller, ACTIVATING, Right.open)
    activate(cardById(ID), caller)
  },

  // FlagState is the state wanted, not the present one: 1 disables, and any other value enables.
  HY02014({ CardID, FlagState }, caller) {
    requireRight(caller, DISABLING, Right.open)
    setDisabled(cardById(CardID), Number(FlagState) === CardState.disabled, caller)
  },

  HY02016({ id, oldpwd, newpwd, conpwd }, caller) {
    const record = cardById(id)
    // The old password is compared only if the card has one, so a first password can be set
    // without it.
    if (record.card.CardPass && record.card.CardPass !== oldpwd) refuse('原密码不正确')
    if (!newpwd || newpwd !== conpwd) refuse('两次输入的密码不一致')
    record.card.CardPass = newpwd
    noteChange(record, '修改密码', '支付密码已修改', caller)
  },

  HY02008({ Param = [], ...query }) {
    // Table "C" is the card's, whose company is not the movement's.
    const param = (Param as Fields[]).map((one) =>
      one.f === 'C.EntInnerCode' ? { ...one, f: 'OpenCardEntInnerCode' } : one,
    )
    // Filtered before paging, so that the footer adds up all matching rows and not just those of
    // the page shown.
    const found = matching(cards.flatMap(movementsOf), { param })
    const sums = (['IncMoney', 'DecMoney', 'IncIntegral', 'DecIntegral'] as const).map((field) => [
      field,
      sum(found, (row) => row[field]),
    ])
    return { ...listPage(found, query), footer: [Object.fromEntries(sums)] }
  },

  // toReversed makes a copy, which lists the newest first while the log itself stays oldest first.
  JC03027: (query) => listPage(cardChanges.toReversed(), query),
})
