import { commonChatScreens } from '@shared/chat/chatRoutes'
import { nativeBridge } from '@shared/host/nativeBridge'
import { openScreen } from '@shared/screens'
import { type QueryCondition, where } from '@shared/server/listQuery'
import type { RelayReply } from '@shared/server/stewardServers'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { isAccepted, weiXinSupportApi } from '@shared/steward/weiXinSupportApi'
import { writeOffOf } from '@shared/steward/writeOff/scannedCode'
import { gvBaseData } from '@shared/store/gvBaseData'
import { toast } from '@shared/ui/toast'
import { carApi } from '@shop/customers/carApi'
import { customerScreens } from '@shop/customers/routes'
import { CARS, demandCarOf } from '@shop/ui/customers/rights'
import { sessionScreens } from '../session/routes'

const newCarQuery = (carCode: string) => ({ carCode, paramName: 'index', type: 'scan' })

async function carWithPlate(CarCode: string, condition: QueryCondition, loading: boolean) {
  gvBaseData.MUTATION_CarCode({ CarCode })
  const param = [condition, where('ComCon', '=', CarCode)]
  const { rows } = await carApi.getCarList({ pageNumber: 1, pageIndex: 1, pageSize: 10, orderby: '', param }, loading)
  return rows[0]
}

export function openCar(carCode: string, adviser?: string) {
  if (demandCarOf(adviser)) return openScreen(customerScreens.carDetail, { carCode })
}

/**
 * Reads a plate with the camera and opens its car, or the form for a new one. That form leads on to the car from the
 * home screen, and back from anywhere else.
 */
export async function CarCodeDistinguish(fromHome: boolean) {
  const plate = await nativeBridge.CarCode()
  if (!plate) return
  const car = await carWithPlate(plate, where('saoma', '=', 'saoma'), !fromHome)
  if (car) return openCar(plate, car.EmpID)
  if (!getUserRight(CARS, Right.add)) return
  await openScreen(customerScreens.carEditor, fromHome ? newCarQuery(plate) : { CarCode: plate, RouterFrom: 'index' })
}

function accepted(reply: RelayReply) {
  if (!isAccepted(reply)) toast.info(reply.ErrMsg)
  return isAccepted(reply)
}

/** Scans a customer's coupon and opens its write-off. */
export async function heXiaoMa() {
  const OpenID = stored.operatorbaseinfo.get()?.OpenID
  if (!OpenID) return toast.info('登录Garvio>设置>部门人事,设置该操作员的微信关联')
  if (!accepted(await weiXinSupportApi.getCancelRight({ param1: OpenID }))) return
  const code = await nativeBridge.ScanCode()
  if (code && accepted(await weiXinSupportApi.getYHQDetail({ param1: code })))
    return openScreen(commonChatScreens.couponWriteOff, { code })
}

/** The screen for a launch with a plate that the host has scanned. */
export async function scanCarCode(plate: string) {
  const car = await carWithPlate(plate, where('Disabled', '=', '0'), true)
  return car
    ? { path: customerScreens.carDetail.path, query: { carCode: plate } }
    : { path: customerScreens.carEditor.path, query: newCarQuery(plate) }
}

/** The screen for a launch with a write-off code that the host has scanned. */
export async function cancelQuan(scanned: string) {
  const OpenID = stored.operatorbaseinfo.get()?.OpenID
  if (!OpenID) return { path: sessionScreens.errorScreen.path, query: { msg: '该操作员没有关联微信' } }
  const right = await weiXinSupportApi.getCancelRight({ param1: OpenID })
  if (!isAccepted(right)) return { path: sessionScreens.errorScreen.path, query: { msg: right.ErrMsg } }
  const { screen, code } = writeOffOf(scanned)
  return { path: screen.path, query: { code } }
}
