// The further operations of the service bill's editor. Each runs under the bill's lock.
import type { Edition } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { usePopMenu } from '@shop/bills/menu/usePopMenu'
import { sendDX, useMessageTemplate } from '@shop/bills/notices/sms'
import { sendWXInfo } from '@shop/bills/notices/weChat'
import { openPrintHistory } from '@shop/bills/print/history'
import { printBill } from '@shop/bills/print/printBill'
import { shareBill } from '@shop/bills/share/shareBill'
import type { Work } from '@shop/bills/useCommands'
import { SERVICE } from '@shop/core/billTypes'
import { supplyScreens } from '@shop/supply/routes'
import { warehouseScreens } from '@shop/warehouse/routes'
import { hasCar } from '../checks'
import { showGainMoney, signatureOf, toExamination, toSuggestions, voidBill } from '../commands'
import { reportsStages } from '../eHealth'
import { serviceScreens } from '../routes'
import type { ServiceEditing } from '../useServiceWork'
import type { ServiceCommands } from './useServiceCommands'

const FULL: Edition[] = ['garvioqs', 'garviomr', 'garviomrev']

export function useServiceMenu(work: ServiceEditing, commands: ServiceCommands) {
  const { bill, beside } = work
  const { goOn } = commands
  const head = () => bill.record.master
  const signature = signatureOf(bill, '结算签名')
  const afterSaving = (then: Work) => async () => (await commands.checkAndSave()) && then()

  const sendsSms = useMessageTemplate('wangong')

  async function openPicker(type?: 'importYuyue') {
    if (await work.mayGiveWay(commands.checkAndStore))
      await goOn(serviceScreens.serviceDrafts, { paramName: 'linshi', carCode: head().CarCode, type })
  }

  const partList = () =>
    bill.record.Part.map(({ ID, PartID, PartCode, PartName }) => ({ ID, PartID, PartCode, PartName }))

  function toShortageBook() {
    const { ID, BillNo, BillType, CarCode = '', ClientID = '', ClientName = '', ClientCode = '' } = head()
    const { EntInnerCode = '', EntCode = '', EntName = '' } = stored.loginMess.get() ?? {}
    const source = { OpBillID: ID, OpBillNo: BillNo, OpBillType: BillType, Resource: '服务单', CarCode }
    const client = { OpClientID: ClientID, OpClientName: ClientName, OpClientCode: ClientCode }
    const master = { ...source, ...client, EntInnerCode, EntCode, EntName }
    return goOn(warehouseScreens.shortageBook, { PartList: partList().map(({ ID, ...part }) => part), master })
  }

  const toTraceCodes = () =>
    goOn(supplyScreens.traceNumbers, { BillID: head().ID, BillType: SERVICE, PartList: partList() })

  const tellByWeChat = () => (beside.car.ClientOpenID ? sendWXInfo(bill.record, 4) : refuse('该客户暂未绑定微信'))
  const tellBySms = () => sendDX(bill.record, 'wangong')

  const entries = () => [
    { text: '进厂', onClick: commands.enterShop, display: reportsStages() },
    { text: '完工', onClick: () => commands.complete('complete') },
    { text: '维修图片', onClick: () => commands.complete('repair') },
    { text: '完工图片', onClick: () => commands.complete('completePic') },
    { text: '打印', onClick: () => commands.checkAndSave(() => printBill(SERVICE, head())) },
    { text: '打印记录', onClick: () => openPrintHistory(head()), display: !!head().BillNo },
    { text: '签名', onClick: async () => (await commands.checkAndStore()) && signature.sign() },
    { text: '查看签名', onClick: signature.show, display: !!signature.picture() },
    { text: '打开', onClick: () => openPicker() },
    { text: '预约导入', onClick: () => openPicker('importYuyue') },
    { text: '体检', onClick: afterSaving(() => toExamination(head(), beside.car)), version: FULL },
    { text: '保养建议', onClick: () => hasCar(bill.record) && toSuggestions(work) },
    { text: '故障图', onClick: () => goOn(serviceScreens.faultDiagram, { billInfo: bill.record }) },
    { text: '佣金分配', onClick: () => goOn(serviceScreens.commissionSplit, { BillInfo: bill.record }) },
    { text: '微信通知客户完工', onClick: afterSaving(tellByWeChat) },
    { text: '短信通知客户完工', onClick: afterSaving(tellBySms), display: sendsSms.value },
    { text: '分享二维码', onClick: () => shareBill(head()) },
    { text: '本单收益', onClick: afterSaving(() => showGainMoney(head())) },
    { text: '作废', onClick: () => voidBill(work) },
  ]

  return {
    signature,
    open: usePopMenu('service', entries, bill.run),
    openDrafts: () => openPicker(),
    addShortage: () => bill.run(afterSaving(toShortageBook)),
    enterTraceCodes: () => bill.run(afterSaving(toTraceCodes)),
  }
}
