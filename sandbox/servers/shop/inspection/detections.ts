// The shop server's copies of the AutoX3 reports.
import { refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection, onceSeeded } from '../../../core/world'
import { type Order, orders, reportAddress, scoreOf, SEVERITIES } from '../../autoX3'
import { carByPlate, carRow } from '../customers/cars'
import { sendToWeChat } from '../notices'
import { shopActions } from '../server'

/**
 * Holds the reports as of the last fetch. Listing and sending both read from here, so a newer
 * order stays unknown to them until JC23002 runs.
 */
const fetched = collection<Order>()
/**
 * Replaces the contents in place. Orders without findings are left out, and rowOf relies on that
 * when it reads the score and findings unchecked. The filter makes a new array, so reversing it
 * leaves `orders` as it was.
 */
const fetchReports = () => void fetched.splice(0, Infinity, ...orders.filter(({ findings }) => findings).reverse())
onceSeeded(fetchReports)

/**
 * A plate with no car on record still gives a row, with its owner fields undefined. The place of a
 * key in SEVERITIES picks its count from the findings.
 */
function rowOf(order: Order, origin: string) {
  const car = carByPlate(order.carNum)
  const { Type, DriverName, ClientOpenID, ClientLinkMan, ClientMobile } = car
    ? carRow(car)
    : ({} as Record<string, string>)
  return {
    ID: order.inspectionOrderId,
    ServiceBaseName: order.name,
    H5Url: reportAddress(order, origin),
    BillDate: order.releaseDate,
    ReportDate: order.releaseDate,
    DScore: Math.round(scoreOf(order)! * 100),
    CarCode: order.carNum,
    CarType: Type,
    DriverName: DriverName || ClientLinkMan,
    ClientOpenID,
    ClientLinkMan,
    ClientMobile,
    ...Object.fromEntries(Object.keys(SEVERITIES).map((field, severity) => [field, order.findings![severity]])),
  }
}

const tellOwner = (plate: string, report: object) =>
  void sendToWeChat({ ...report, clientid: carByPlate(plate)?.master.ClientID })

shopActions({
  JC23001: (query, { request }) =>
    listPage(
      fetched.map((order) => rowOf(order, request.origin)),
      query,
    ),
  JC23002: fetchReports,
  // An ID that was not fetched is refused before anything is sent.
  JC23003: ({ ID }) =>
    tellOwner((fetched.find((order) => order.inspectionOrderId === ID) ?? refuse('报告不存在')).carNum, { ID }),
  FW20007: (report) => tellOwner(report.carCode, report),
})
