/*
 * Keeps the shop's cars and answers the requests that list, open, save and look them up. A record
 * holds the car's head in master, with lists beside it, and refers to its owner only by ClientID.
 * The owner's columns are therefore joined in on every read, first by carRow and then, with
 * further names, by pickerRow. A save runs through storedHead, which merges the sent head with the
 * known one before the checks on plate and owner and the final upsert.
 */
import QRCode from 'qrcode'
import type { CarOffer, CarRecord } from '../../../../plugins/vezarizid/customers/records'
import type { CarHead } from '../../../../plugins/vezarizid/ui/customers/records'
import { refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { now } from '../../../core/time'
import { collection, upsert } from '../../../core/world'
import { requireRight, Right, shopActions } from '../server'
import { partnerRow, partners, PLATFORM_CUSTOMER } from './partners'
import { emptyHead, sampleCars } from './sampleCars'

/**
 * The function number under which requireRight checks changes to cars.
 */
const CARS = 2070

export const cars = collection(sampleCars)

export const carById = (id: string) => cars.find(({ master }) => master.ID === id) ?? refuse('该车辆不存在或已被删除')
/**
 * Plates are stored in upper case, so the sought one is raised as well. Unlike carById, this
 * returns undefined when nothing matches, and callers must handle that.
 */
export const carByPlate = (plate: string) => cars.find(({ master }) => master.CarCode === plate.toUpperCase())

/**
 * A car without a known owner still gets every owner column, filled with an empty string, so all
 * rows have the same shape.
 */
export function carRow({ master }: CarRecord) {
  const owner = partnerRow(master.ClientID)
  const columns = {
    ClientCode: owner?.ClientCode,
    ClientName: owner?.ClientName,
    ClientNameSpell: owner?.ClientNameSpell,
    ClientNameSimple: owner?.ClientNameSimple,
    ClientLinkMan: owner?.LinkMan,
    ClientLinkManSpell: owner?.LinkManSpell,
    ClientMobile: owner?.Mobile,
    ClientTel: owner?.Tel,
    ClientAddr: owner?.Addr,
    ClientOpenID: owner?.OpenID,
    ClientTypeName: owner?.TypeName,
    TypeInnerCode: owner?.TypeInnerCode,
    EmpID: owner?.EmpID,
    EmpName: owner?.EmpName,
  }
  const filled = Object.fromEntries(Object.entries(columns).map(([column, value]) => [column, value ?? '']))
  return { ...master, ...(filled as Record<keyof typeof columns, string>) }
}

function pickerRow(car: CarRecord) {
  // The car's ID is taken out and returned as CarID, so a picker row has no plain ID.
  const { ID, ...row } = carRow(car)
  const { InvoiceType = '', SettleType = '' } = partners.get(row.ClientID)?.clientd ?? {}
  return {
    ...row,
    CarID: ID,
    CarVIN: row.VIN,
    CarType: row.Type,
    CarBuyDate: row.BuyDate,
    CarVolume: row.Volume,
    CarColor: row.Color,
    CarEngineerNo: row.EngineerNo,
    CarGearBoxType: row.GearBoxType,
    InvoiceType,
    SettleType,
    LinkMan: row.ClientLinkMan,
    LinkManSpell: row.ClientLinkManSpell,
    Mobile: row.ClientMobile,
  }
}

/** A save passes over these when they are empty; only TY03055 empties them. */
const STICKY_DATES = ['ForceInsuranceStart', 'ForceInsuranceEnd', 'BusiInsuranceStart', 'BusiInsuranceEnd'] as const
/**
 * storedHead turns these into numbers; an empty string becomes 0.
 */
const NUMBERS = ['ManHourKind', 'NatureOfUse', 'FactoryPrice', 'FlagShare', 'MileageLast'] as const

/**
 * Later spreads win: blanks first, then the known head, then what was sent. A known car thus keeps
 * its CreateTime unless the request sends another, while EditTime is new at each save.
 */
function storedHead(sent: CarHead, known?: CarHead): CarHead {
  const head = { ...emptyHead(), CreateTime: now(), ...known, ...sent, EditTime: now() }
  // If the known date is 2025-05-01 and an empty one is sent, 2025-05-01 stays.
  for (const date of STICKY_DATES) head[date] ||= known?.[date] ?? ''
  for (const column of NUMBERS) head[column] = Number(head[column])
  return { ...head, CarCode: head.CarCode.trim().toUpperCase() }
}

const PLATFORM_CAR: CarOffer = {
  ...PLATFORM_CUSTOMER,
  carinfo: {
    ID: 'platform-car-1',
    CarCode: '浙A9W666',
    VIN: 'LFV3A28W2E2100666',
    Brand: '奥迪',
    Type: 'A4L',
    Color: '黑色',
  },
}

shopActions({
  JC16003: (query) =>
    listPage(cars.map(carRow), query, {
      // This condition wants the whole plate, in either case, and not a part of it.
      ComCon: (row, plate) => row.CarCode === plate.toUpperCase(),
      // Accepted with any value, so this condition leaves no row out.
      saoma: () => true,
    }),
  // Disabled cars cannot be picked, though JC16003 still lists them.
  TY04001: (query) => listPage(cars.filter(({ master }) => !master.Disabled).map(pickerRow), query),
  JC16005: ({ ID }) => carById(ID),
  JC16030: ({ CarCode }) => (CarCode === PLATFORM_CAR.carinfo.CarCode ? PLATFORM_CAR : ''),

  JC16001({ changeBill, ...sent }, caller) {
    // Whether the ID is known decides which right the caller needs, adding or modifying.
    const known = cars.find(({ master }) => master.ID === sent.master.ID)
    requireRight(caller, CARS, known ? Right.modify : Right.add)
    const master = storedHead(sent.master, known?.master)
    if (!master.CarCode) refuse('车牌号不能为空')
    // A free plate falls back to known and passes, as does the car's own plate. Only a plate held
    // by a different record is refused.
    if ((carByPlate(master.CarCode) ?? known) !== known) refuse(`车牌号 ${master.CarCode} 已存在`)
    if (master.ClientID && !partners.has(master.ClientID)) refuse('该客户不存在或已被删除')
    // The empty lists come first, so a list that was not sent is stored as empty. Since changeBill
    // was split off above, it is not stored.
    upsert(cars, { caritem: [], carpart: [], shared: [], otherImage: [], ...sent, master }, (car) => car.master.ID)
    return { ID: master.ID }
  },

  JC16024: ({ ID, LevelID, Type }) => void Object.assign(carById(ID).master, { LevelID, Type }),

  TY03055({ ID, Cols }, caller) {
    requireRight(caller, CARS, Right.modify)
    // Cols is a comma-separated list of columns; names outside STICKY_DATES are ignored.
    for (const date of STICKY_DATES) if (String(Cols).split(',').includes(date)) carById(ID).master[date] = ''
  },

  WGV01009: ({ CarCode, LinkMan, Mobile }) =>
    LinkMan && Mobile
      ? QRCode.toDataURL(`sandbox:bind/${CarCode}/${LinkMan}/${Mobile}`, { width: 480, margin: 2 })
      : refuse('联系人信息不全'),
})
