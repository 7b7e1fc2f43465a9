/*
 * Keeps the shop's business partners twice: whole records by id for loading and editing, and one
 * flat row each for the lists. Whatever changes a record must renew its row too, as the save
 * action and the bulk command do, or the lists fall behind. New codes and the check for duplicate
 * codes are worked out from the rows, while contacts and tips are searched in the records.
 */
import type { ClientOffer } from '../../../../plugins/vezarizid/customers/records'
import type { ClientRecord, ClientRow } from '../../../../plugins/vezarizid/ui/customers/records'
import { command, type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection, register, upsert } from '../../../core/world'
import { companies } from '../people'
import { holdsRight, requireRight, Right, shopActions } from '../server'
import { contact, partner, samplePartners } from './samplePartners'

/** By `ClientKind`: how its codes begin, and the function that guards it. */
const KINDS: Record<number, { prefix: string; right: number }> = {
  1: { prefix: 'KH', right: 2025 },
  2: { prefix: 'GY', right: 2015 },
  3: { prefix: 'WL', right: 2035 },
  4: { prefix: 'BX', right: 2681 },
}
/**
 * A kind may arrive as text or as a number; one that is not in KINDS is refused.
 */
const kindOf = (ClientKind: unknown) => KINDS[Number(ClientKind)] ?? refuse('未知的往来单位类型')

/**
 * Flattens a record into a list row with the main contact beside the partner's own columns.
 * Without a main contact those columns are "", so that searches such as the one on Tel still read
 * text.
 */
function rowOf({ master, clientd, links }: ClientRecord) {
  const main = links.find(({ FlagMain }) => FlagMain)
  const { ID: LinkManID = '', LinkMan = '', LinkManSpell = '', Mobile = '', Tel = '' } = main ?? {}
  const { EmpID, EmpName, SettleType, InvoiceType, WuLiuClientID, WuLiuClientName } = clientd
  const terms = { EmpID, EmpName, SettleType, InvoiceType, WuLiuClientID, WuLiuClientName }
  return {
    ...master,
    ...terms,
    ClientID: master.ID,
    ClientPriceType: '1',
    LinkManID,
    LinkMan,
    LinkManSpell,
    Mobile,
    Tel,
  }
}

/** By id. */
export const partners = register(() => Object.fromEntries(samplePartners().map((record) => [record.master.ID, record])))
/** Kept ready beside the records, so that a long list answers at once. */
const rows = collection(() => [...partners.values()].map(rowOf))

/**
 * Built from the record at each call, not taken from `rows`; an unknown id gives undefined.
 */
export const partnerRow = (id: string) => {
  const record = partners.get(id)
  return record && rowOf(record)
}

/** The one customer whom only the head office's WeChat platform knows. */
export const PLATFORM_CUSTOMER = {
  clientinfo: {
    ID: 'platform-1',
    ClientName: '许文博',
    ClientNameSpell: 'XWB',
    ClientCode: 'WX0001',
    Addr: '文三路 90 号',
  },
  linkmanent: [contact('platform-1', '许文博', '13588880001')],
} satisfies ClientOffer

/**
 * Three filters are no plain comparisons. `asent` asks whether the partner stands for a company at
 * all, CrossEntInnerCode lets all rows through, and Tel finds a part of either number.
 */
const listPartners = (query: Fields, among: ClientRow[] = rows) =>
  listPage(among, query, {
    asent: (row, wanted) => !!row.AsEntInnerCode === (wanted === '1'),
    CrossEntInnerCode: () => true,
    Tel: (row, wanted) => `${row.Tel} ${row.Mobile}`.includes(String(wanted)),
  })

/**
 * The highest number counts across all kinds, because the letters are stripped first. With the
 * samples it is 26, from KH00026, so the next supplier gets GY00027. Nothing is reserved: asking
 * twice without a save between gives the same code.
 */
function nextCode(prefix: string) {
  const numbers = rows.map(({ ClientCode }) => Number(ClientCode.replace(/\D/g, '')))
  return prefix + String(numbers.reduce((a, b) => Math.max(a, b), 0) + 1).padStart(5, '0')
}

shopActions({
  JC06008: (query) => listPartners(query),
  JC06025: (query) => listPartners(query),
  BX01007: (query) =>
    listPartners(
      query,
      rows.filter(({ ClientKind }) => ClientKind === 4),
    ),
  JC06028: ({ ID }) => partners.get(ID) ?? refuse('该客户不存在或已被删除'),
  JC06009: ({ ClientKind }) => ({ InnerCode: nextCode(kindOf(ClientKind).prefix) }),

  JC06029({ flag, changeBill, ...sent }, caller) {
    const record = sent as ClientRecord
    const { master, clientd, clientinit } = record
    const known = partners.get(master.ID)
    const { prefix, right } = kindOf(master.ClientKind)
    if (flag === 2 && !known) refuse('该客户不存在或已被删除')
    // Modify is enough for a partner that exists. A new one needs add, and add also serves for an
    // existing one when modify is lacking.
    if (!known || !holdsRight(caller.person, right, Right.modify)) requireRight(caller, right, Right.add)
    if (!master.ClientName.trim()) refuse('客户名称不能为空')
    // A blank code keeps the stored one, or draws a new one. This must come before the duplicate
    // check, which compares the final code.
    master.ClientCode ||= known?.master.ClientCode ?? nextCode(prefix)
    if (rows.some(({ ID, ClientCode }) => ClientCode === master.ClientCode && ID !== master.ID))
      refuse('客户编码已存在')

    // Form values can arrive as text, but the code compares numbers: BX01007 looks for `ClientKind
    // === 4` and would miss "4".
    Object.assign(master, { ClientKind: Number(master.ClientKind), FlagShare: Number(master.FlagShare) })
    Object.assign(clientd, { SettleAgio: Number(clientd.SettleAgio), Credit: Number(clientd.Credit) })
    for (const sum of ['InitPayMoney', 'InitRecvMoney'] as const) clientinit[sum] = Number(clientinit[sum])
    // An empty choice becomes 2, the value new contacts start with; Number('') would make it 0.
    for (const link of record.links) link.LinkManSex = link.LinkManSex === '' ? 2 : Number(link.LinkManSex)
    partners.set(master.ID, record)
    upsert(rows, rowOf(record), ({ ID }) => ID)
  },

  // Mobile may hold several numbers. The customer's own record is skipped, and each other partner
  // that uses one is reported with the contact that matched in place of its main one.
  JC06036({ ClientID, Mobile }) {
    const mobiles = String(Mobile).split(',')
    const data = [...partners.values()].flatMap((record) => {
      const link = record.master.ID !== ClientID && record.links.find((one) => mobiles.includes(one.Mobile))
      return link ? [{ ...rowOf(record), LinkMan: link.LinkMan, Mobile: link.Mobile }] : []
    })
    if (data.length) refuse('手机号已被其他客户使用', { data })
  },

  JC06050: ({ Mobile }) =>
    PLATFORM_CUSTOMER.linkmanent.some((link) => link.Mobile === Mobile) ? PLATFORM_CUSTOMER : '',

  // The tip found is the object inside its partner's record, so setting the flag there is the
  // whole save. Rows carry no tips and need no renewal.
  JC06023({ ID }) {
    const tip =
      [...partners.values()].flatMap(({ tips }) => tips).find((one) => one.ID === ID) ?? refuse('该提醒不存在')
    tip.FlagOver = 1
  },

  JC10017: (_data, { person }) =>
    companies
      .filter(({ EntInnerCode }) => EntInnerCode !== person.EntInnerCode)
      .map(({ EntCode, EntName, EntInnerCode }) => ({ EntCode, EntName, ShareToEntInnerCode: EntInnerCode })),
})

/**
 * FAMILY has 20 characters and GIVEN 23. The first two characters repeat after 20 × 23 = 460
 * numbers, which is when the third moves on; its index 23 lies past the end and gives a name of
 * two characters.
 */
const [FAMILY, GIVEN] = ['王李张刘陈杨黄赵吴周徐孙马朱胡郭何林高罗', '伟芳娜敏静丽强磊军洋勇艳杰娟涛明超霞平刚华文玉']

/** Grows the partners to `count`, or to 20,000. */
command('/sandbox/manyCustomers', ({ body: { count = 20_000 } }) => {
  while (partners.size < Math.min(count, 50_000)) {
    // Starting from 1000 keeps clear of the samples, which end at 105. With the 31 samples alone
    // the first is 1031: 孙 (11), 刚 (19), 娜 (2).
    const n = 1000 + partners.size
    const record = partner(n, FAMILY.charAt(n % 20) + GIVEN.charAt(n % 23) + GIVEN.charAt(Math.floor(n / 460) % 24))
    partners.set(record.master.ID, record)
    rows.push(rowOf(record))
  }
  // The size reached, which exceeds `count` if there were already more partners; none are removed.
  return { count: partners.size }
})
