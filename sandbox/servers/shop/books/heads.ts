// What the server fills into a head, and the checks that most kinds share.
import { Calculation, type SummedBill, type SumMode } from '../../../../plugins/vezarizid/pricing/serviceSums'
import { type Fields, refuse } from '../../../core/http'
import { carByPlate } from '../customers/cars'
import { partnerRow } from '../customers/partners'
import { partOf } from '../parts/catalogue'
import { baseAmount, type Bill, figure, goodsOf, sum } from './bills'

/** How a bill names its customer or supplier. */
export function ofPartner(ClientID: string) {
  const partner = partnerRow(ClientID) ?? refuse('该往来单位不存在或已被删除')
  return {
    ClientID,
    ClientCode: partner.ClientCode,
    ClientName: partner.ClientName,
    ClientNameSpell: partner.ClientNameSpell,
    ClientLinkMan: partner.LinkMan,
    ClientLinkManSpell: partner.LinkManSpell,
    ClientMobile: partner.Mobile,
    ClientTel: partner.Tel,
    ClientAddr: partner.Addr,
    ClientTypeInnerCode: partner.TypeInnerCode,
    ClientTypeCode: partner.TypeCode,
    ClientTypeName: partner.TypeName,
  }
}

/** How a bill names a car and its owner, if it has one. */
export function ofCar(CarCode: string) {
  const car = (carByPlate(CarCode) ?? refuse('该车辆不存在或已被删除')).master
  return {
    ...(car.ClientID ? ofPartner(car.ClientID) : ({ ClientID: '' } as ReturnType<typeof ofPartner>)),
    CarID: car.ID,
    CarCode,
    CarVIN: car.VIN,
    CarType: car.Type,
    CarBrand: car.Brand,
    CarSerial: car.Serial,
    CarColor: car.Color,
    CarYear: car.CarYear,
    CarVolume: car.Volume,
    CarEnergyType: car.EnergyType,
    LevelID: car.LevelID,
    NatureOfUse: car.NatureOfUse,
    ManHourKind: car.ManHourKind || 1,
  }
}

/** Writes a service-type bill's sums by the app's own rule, so that its editor finds nothing to change in them. */
export function sumService(bill: Fields, mode?: SumMode) {
  Calculation(bill as SummedBill, mode)
  return bill
}

/** A `complete` for bills of goods: the partner's columns and the sums that no editor keeps. */
export function completeGoodsBill(bill: Bill) {
  const { master } = bill
  const lines = goodsOf(bill)
  if (master.ClientID) Object.assign(master, ofPartner(master.ClientID))
  master.AmountSum = sum(lines, (line) => line.Amount, 6)
  master.BAmountSum = sum(lines, baseAmount, 6)
  for (const field of ['OldMoney', 'TaxInMoney', 'TaxOutMoney', 'TaxMoney'])
    master[`${field}Sum`] = sum(lines, (line) => line[field])
}

/** A `check` for bills of goods. */
export function checkGoods(bill: Bill) {
  if (!goodsOf(bill).length) refuse('单据没有商品明细')
  for (const { PartID, PartName, Amount } of goodsOf(bill)) {
    partOf(PartID)
    if (figure(Amount) <= 0) refuse(`商品【${PartName}】的数量必须大于0`)
  }
}
