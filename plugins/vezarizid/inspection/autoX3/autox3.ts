// The AutoX3 detection service: its open interface, and its app, which the host starts.
import { nativeBridge } from '@shared/host/nativeBridge'
import { jsonBody } from '@shared/server/body'
import { TransportFailure } from '@shared/server/failure'
import { post, type Server } from '@shared/server/request'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { toast } from '@shared/ui/toast'
import { shopStored } from '@shop/core/stored'
import type { CarInfo } from '@shop/ui/customers/records'

/** A call that the service refuses resolves too, after a toast. Only with `status` 0 is there `data`. */
interface Reply<Data> {
  status: number
  errorInfo?: string
  data?: Data | null
}

export interface Detection {
  inspectionOrderId: string
  carNum: string
  releaseDate: string
  isRelease: boolean
  /** A fraction. */
  reportScore: number | null
  h5Url: string
}

export type DetectedCar = Partial<CarInfo> & { Type?: string }

function credentials() {
  const store = stored.ssoUser.get()
  if (!store) throw new TransportFailure('未获取到门店信息，请重新登录')
  return { Authorization: shopStored.autoxToken.get(), 'External-Store-Id': store.pentid }
}

const autox3: Server<Reply<unknown>> = {
  timeout: 20_000,
  request: ({ action, data }) => ({
    url: `${settings.autoX3Gateway}openapi/api-v1/${action}`,
    headers: { Accept: '*/*', ...(action !== 'auth' && credentials()) },
    body: jsonBody(data, 'application/json;charset=UTF-8'),
  }),
  read(reply) {
    if (reply.status === 0) return reply
    toast.failed(`AutoX3:${reply.errorInfo ?? ''}`)
    return { ...reply, data: undefined }
  },
  onFailure: ({ message }, { loading }) => loading && toast.failed(`error:${message}`),
}

const method =
  <Content, Data>(name: string, loading = true) =>
  (content: Content) =>
    post<Reply<Data>>(autox3, { action: 'rest', data: { method: name, content }, loading })

export const autoX3Api = {
  getToken: (data: object, loading = false) => post<Reply<unknown>>(autox3, { action: 'auth', data, loading }),
  getItems: method<void, { name: string; sn: string }[]>('autox3.base.service.item.list', false),
  createOrder: method<ReturnType<typeof newOrder>, { inspectionOrderId: string }>('autox3.order.detection.create'),
  getDetections: method<{ carNum: string; isNeedJson: false }, Detection[]>('autox3.order.detection.report.list'),
}

export function newOrder(licensePlate: string, sn: string, car: DetectedCar) {
  const [lastName = '', ...firstName] = car.ClientLinkMan ?? ''
  const vehicleInfo = {
    manufacturer: car.Brand,
    lastName,
    firstName: firstName.join(''),
    series: car.Serial || car.Type,
    vin: car.CarVIN,
    productionDate: car.CarBuyDate,
    currentMileage: car.MileageLast,
    technicianName: stored.loginUserinfo.get()?.EmpName,
  }
  return { licensePlate, sn, vehicleInfo: car.CarBuyDate ? vehicleInfo : undefined }
}

/** Resolves when the user comes back from the detection app. */
export const detect = (workOrderId: string) =>
  nativeBridge.startAutoX3Check({
    url: settings.autoX3Service,
    accessKey: shopStored.autoxToken.get() ?? '',
    workOrderId,
    serviceOrderId: 0,
  })
