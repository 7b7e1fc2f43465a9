// Where the car detail leads: to a new bill, or to advice on maintenance.
import { put } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { type AnyScreen, openScreen, type Query } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { cardScreens } from '@shop/cards/routes'
import { shopStored } from '@shop/core/stored'
import { frontOfficeScreens } from '@shop/frontOffice/routes'
import { fullRepairScreens } from '@shop/fullRepair/routes'
import { inspectionScreens } from '@shop/inspection/routes'
import { serviceScreens } from '@shop/service/routes'
import type { CarHead } from '@shop/ui/customers/records'
import { washScreens } from '@shop/wash/routes'
import type { BillKind } from '../blocks/NewBillBar.vue'
import { knowsUsage } from '../car'
import { carApi } from '../carApi'
import type { DecodedModel } from '../records'

/** The car under the names that the next screens know it by. */
const handedOver = (car: CarHead) => ({
  ...car,
  CarID: car.ID,
  CarBuyDate: car.BuyDate,
  CarVIN: car.VIN,
  CarType: car.Type,
})

/**
 * Takes no check of its own; `startAutoX3` is the guarded way in from the bill bar.
 */
export const openAutoX3 = (car: CarHead) =>
  openScreen(inspectionScreens.carDetections, { temp: { item: handedOver(car) } })

/**
 * The checks run from what the user cannot mend on this screen to what he can: the host's method,
 * then the stored token, and only then the car's purchase date and mileage. The first two end in a
 * toast; the last one hands over to `complete`.
 */
function startAutoX3(car: CarHead, complete: () => void) {
  if (!nativeBridge.checkMethod('startAutoX3Check')) return toast.info('请安装AutoX3专用版本')
  if (!shopStored.autoxToken.get()) return toast.info('AutoX3配置信息不完整')
  return knowsUsage(car.BuyDate, car.MileageLast) ? openAutoX3(car) : complete()
}

/** `complete` asks the user for what the car lacks. */
export function billKinds(car: CarHead, complete: () => void): BillKind[] {
  // Returns a function, so that the screen opens on the choice and not while the list is built.
  // Only the plate is handed over, and `paramName` differs from editor to editor.
  const byPlate = (editor: AnyScreen, paramName: string) => () =>
    openScreen(editor, { temp: { paramName, item: { carCode: car.CarCode } } })
  const kinds = [
    { text: '服务单', value: 'fuwu', funCode: 1615, open: byPlate(serviceScreens.serviceEditor, 'carDetail') },
    { text: '接待单', value: 'jiedai', funCode: 1580, open: byPlate(fullRepairScreens.receptionBill, 'carDetail') },
    {
      text: '预约单',
      value: 'yuyue',
      funCode: 1605,
      open: byPlate(frontOfficeScreens.reservationEditor, 'repairEditCar'),
    },
    {
      text: '开卡单',
      value: 'openCard',
      funCode: 2610,
      // A card belongs to the customer, so this entry passes `ClientID` and not the plate.
      open: () => openScreen(cardScreens.openingEditor, { ClientID: car.ClientID }),
    },
    { text: '体检单', value: 'tijian', open: byPlate(inspectionScreens.inspectionEditor, 'repairAddCar') },
    { text: '洗车单', value: 'xiche', funCode: 1617, open: byPlate(washScreens.washEditor, 'carDetail') },
    { text: 'AutoX3检测', value: 'autox3', open: () => startAutoX3(car, complete) },
  ]
  // The edition decides last which of the seven kinds remain. `garviolt` keeps two, `garviomr` and
  // `garviomrev` keep all seven, and any other value, a missing one included, keeps six, without
  // the reception bill.
  const edition = stored.ProductVersion.get()
  if (edition === 'garviolt') return kinds.filter(({ value }) => value === 'fuwu' || value === 'xiche')
  return edition === 'garviomr' || edition === 'garviomrev' ? kinds : kinds.filter(({ value }) => value !== 'jiedai')
}

/** Advice on maintenance comes from elsewhere than the vehicle-data pages. */
const hasOtherSource = () => Number(stored.operatorbaseinfo.get()?.HasLyData) === 2

/** For advice that is only read. A bill passes its `paramName` instead, and gets what the user chooses. */
const TO_READ: Query = { dataType: 'detail' }

/**
 * The spread order matters. `purpose` comes last in `query`, and `query` comes after the default
 * `paramName`, so a bill's own `paramName` replaces `service_select_others`, while `TO_READ` has
 * none and leaves it standing. On the other branch `typeList` and `clientid` come after `query`
 * and win.
 */
export function openAdvice(car: CarHead, typeList: DecodedModel[] = [], purpose = TO_READ) {
  const query = { carInfo: handedOver(car), mile: car.MileageLast || 0, ...purpose }
  if (hasOtherSource())
    return openScreen(inspectionScreens.mileageAdvice, { paramName: 'service_select_others', ...query })
  return openScreen(inspectionScreens.modelAdvice, { ...query, typeList, clientid: car.ClientID })
}

/**
 * Finds the model by VIN when the car has no usable `LevelID`. The first model becomes the car's,
 * with its `SaleName` as `Type`, and the whole list goes along to the advice screen. An empty
 * reply opens nothing.
 */
async function decodeForAdvice(car: CarHead, purpose: Query) {
  const models = await carApi.getCarTypeByVIN({ vin: car.VIN })
  if (!models[0]) return
  const model = { LevelID: models[0].LevelID, Type: models[0].SaleName }
  // Not awaited: the advice opens without waiting for the server to store the model, and a failed
  // update is only reported.
  carApi.updateCarInfo({ ID: car.ID, ...model }).catch(reportUnexpected)
  // `put` writes into `car` itself, so the caller's car has the new model too.
  await openAdvice(put(car, model), models, purpose)
}

/**
 * Without a mileage above or below zero, or without a VIN, the user is first asked to complete the
 * car. The other source then needs just some `LevelID`. The vehicle-data pages need one that
 * starts with a non-digit: "A12" opens at once, while "312" and an empty id both fail the pattern
 * and go through the VIN.
 */
export function startAdvice(car: CarHead, complete: () => void, purpose = TO_READ) {
  if (!Number(car.MileageLast) || !car.VIN) return complete()
  if (hasOtherSource()) return car.LevelID ? openAdvice(car, [], purpose) : complete()
  // The vehicle-data pages know no model id that begins with a digit.
  return /^\D/.test(car.LevelID ?? '') ? openAdvice(car, [], purpose) : decodeForAdvice(car, purpose)
}
