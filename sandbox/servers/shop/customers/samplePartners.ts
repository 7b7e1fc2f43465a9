/*
 * Builds the sample partners as complete records: head, terms, opening balances, salesman,
 * contacts and tips. `partner` supplies defaults for a private customer, and each sample names
 * just what differs, so suppliers, carriers and insurers come from the same function. Ids derive
 * from the number given, which must therefore be unique, as the records are later keyed by id. The
 * many-customers command and the platform customer use the same builders.
 */
import type { ClientHead, ClientRecord, Contact } from '../../../../plugins/vezarizid/ui/customers/records'
import { daysAgo } from '../../../core/time'
import { HEAD_OFFICE, people } from '../people'
import { spell } from './spelling'

const { EntInnerCode } = HEAD_OFFICE

/**
 * The type's name doubles as its code.
 */
const ofType = (TypeInnerCode: string, TypeName: string) => ({ TypeInnerCode, TypeCode: TypeName, TypeName })
const PRIVATE = ofType('001', '个人客户')
const CORPORATE = ofType('002', '单位客户')
const FLEET = ofType('002001', '车队')
const DEALER = ofType('101', '配件供应商')

/**
 * Contact number 1 is the main one, and list rows take their name and phone from it.
 */
export const contact = (ClientID: string, LinkMan: string, Mobile: string, number = 1): Contact => ({
  ID: `${ClientID}-contact-${number}`,
  ClientID,
  EntInnerCode,
  LinkMan,
  LinkManSpell: spell(LinkMan),
  LinkManSex: 2,
  Mobile,
  FlagMain: number === 1 ? 1 : 0,
  Tel: '',
  Birthday: '',
  QQ: '',
  WX: '',
  Email: '',
  LinkManAddr: '',
  OpenID: '',
})

/**
 * The three extra keys are no columns of the head: `partner` takes them out and uses them for the
 * contacts, the salesman and the terms.
 */
type Sample = Partial<ClientHead> & { contacts?: [name: string, mobile: string][]; adviser?: string; discount?: number }

export function partner(number: number, ClientName: string, sample: Sample = {}): ClientRecord {
  // Without `contacts` the partner is its own contact, with a mobile made from its number: client
  // 2 gets 13905710002. The default applies just when the key is absent, so `contacts: []` really
  // leaves client 5 with none.
  const { contacts = [[ClientName, String(13905710000 + number)]], adviser = 'emp-2', discount = 1, ...head } = sample
  const ID = `client-${number}`
  const owned = { ClientID: ID, EntInnerCode }
  // The adviser must be the ID of someone in `people`, or reading EmpName fails.
  const salesman = { EmpID: adviser, EmpName: people.find((person) => person.ID === adviser)!.EmpName }
  // `head` is spread last in the master, so a sample can replace kind, type or code. RegDate falls
  // 30 to 929 days back: client 25 gives 925 % 900 = 25, hence 55 days.
  return {
    master: {
      ID,
      EntInnerCode,
      ClientKind: 1,
      AccountDirection: 1,
      ...PRIVATE,
      ClientCode: `KH${String(number).padStart(5, '0')}`,
      ClientName,
      ClientNameSpell: spell(ClientName),
      Province: '浙江省',
      City: '杭州市',
      Area: '滨江区',
      Addr: '',
      RegDate: daysAgo(30 + ((number * 37) % 900)),
      ClientSource: '自然到店',
      Disabled: 0,
      FlagShare: 0,
      ClientItemAgio: 0,
      ClientPartAgio: 0,
      ClientItemManageRate: 0,
      ClientPartManageRate: 0,
      ClientNameSimple: '',
      RecommendNo: '',
      ContractDate: '',
      Remark: '',
      AsEntInnerCode: '',
      OpenID: '',
      ...head,
    },
    clientd: {
      ...owned,
      ...salesman,
      SettleAgio: discount,
      Credit: 0,
      SettleType: '',
      SettlePrice: '',
      InvoiceType: '',
      WuLiuClientID: '',
      WuLiuClientName: '',
    },
    clientinit: { ...owned, AutoID: number, InitPayMoney: 0, InitRecvMoney: 0 },
    emps: [{ ID: `${ID}-salesman`, ...owned, ...salesman, IsDefaultEmp: 1 }],
    links: contacts.map(([name, mobile], index) => contact(ID, name, mobile, index + 1)),
    banks: [],
    tips: [],
    shared: [],
  }
}

/**
 * Fifteen names for the numbers 6 to 20; a sixteenth would take 21, which is already used below.
 */
const REGULARS = '陈静 杨磊 黄丽华 周杰 吴敏 徐建军 孙悦 胡斌 朱婷 高翔 林峰 何秀英 郑凯 罗娜 梁宇'.split(' ')

/** Those that the shop buys from, ships with and insures with. */
const businessPartners = () =>
  (
    [
      ['GY00011', 2, '杭州众联原厂配件有限公司', '101001', '原厂件', '谢文斌'],
      ['GY00012', 2, '宁波锐驰汽车零部件有限公司', '101002', '品牌件', '韩雪'],
      ['GY00013', 2, '萧山永固轮胎经营部', '103', '轮胎供应商', '潘永固'],
      ['WL00014', 3, '江南快运', '202', '快递快运', '董磊'],
      ['BX00015', 4, '恒泰财产保险', '', '保险公司', '苏经理'],
    ] as const
  ).map(([ClientCode, ClientKind, name, type, typeName, person], index) =>
    partner(101 + index, name, {
      ...ofType(type, typeName),
      ClientCode,
      ClientKind,
      AccountDirection: ClientKind === 2 ? 2 : 3,
      contacts: [[person, String(13905710101 + index)]],
    }),
  )

/**
 * Numbers 1 to 26 are given here and 101 to 105 in businessPartners. The result is built anew at
 * each call, with dates counted from that day.
 */
export function samplePartners(): ClientRecord[] {
  const regular = partner(1, '张伟', { OpenID: 'wx-zhangwei', Addr: '春晓路 128 号', discount: 0.95 })
  // Keeps the month and day of tomorrow under the year 1988, so this customer's birthday is one
  // day ahead whenever the samples are built.
  regular.links[0]!.Birthday = `1988${daysAgo(-1).slice(4)}`
  // Gives JC06023 an open tip to close; that action finds it by this ID.
  regular.tips.push({
    ID: 'tip-1',
    ClientID: 'client-1',
    EntInnerCode,
    OpID: 'emp-2',
    OpName: '林晓雯',
    CreateDate: daysAgo(-7),
    TipText: '只用全合成机油，交车前免费洗车',
    FlagOver: 0,
    IsDelete: 0,
  })
  // Clients 1 and 4 share 13905710001, the first by default and the second by its sample, so a
  // search for that mobile finds two partners. Among the regulars, numbers 6, 10, 14 and 18 go to
  // emp-4 and the rest to emp-2.
  return [
    regular,
    partner(2, '李娜', { adviser: 'emp-4', ClientSource: '老客介绍' }),
    partner(3, '杭州顺达出行服务有限公司', {
      ...FLEET,
      ClientNameSimple: '顺达出行',
      discount: 0.875,
      contacts: [
        ['钱国华', '13905710003'],
        ['沈洁', '13757100333'],
      ],
    }),
    // She gave her husband's number.
    partner(4, '王芳', { contacts: [['王芳', '13905710001']] }),
    partner(5, '刘洋', { contacts: [] }),
    ...REGULARS.map((name, index) => partner(6 + index, name, { adviser: index % 4 ? 'emp-2' : 'emp-4' })),
    partner(21, '宋建平', { Disabled: 1, Remark: '已迁往外地' }),
    partner(22, '杭州宏发汽配商行', { ...CORPORATE, AccountDirection: 3, contacts: [['叶宏', '13905710022']] }),
    partner(23, '浙江恒通润滑油有限公司', {
      ...DEALER,
      ClientKind: 2,
      ClientCode: 'GY00023',
      WuLiuPayType: 0,
      AccountDirection: 2,
      contacts: [['方明', '13905710023']],
    }),
    partner(24, '钱塘速运', {
      ...ofType('201', '同城配送'),
      ClientKind: 3,
      ClientCode: 'WL00024',
      contacts: [['邵师傅', '13905710024']],
    }),
    partner(25, '安澜财产保险', {
      ...ofType('', '保险公司'),
      ClientKind: 4,
      ClientCode: 'BX00025',
      AccountDirection: 3,
      CommercialRate: 0.15,
      CompulsoryRate: 0.04,
      contacts: [['金经理', '13905710025']],
    }),
    partner(26, '远行汽车服务·西湖店', { ...CORPORATE, AsEntInnerCode: '001001', contacts: [['徐静', '13805710013']] }),
    ...businessPartners(),
  ]
}
