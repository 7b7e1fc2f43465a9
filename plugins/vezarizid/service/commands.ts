// What the editors of service-type bills do alike.
import { put } from '@shared/helpers/records'
import { openScreen, useScreen } from '@shared/screens'
import { reportUncaught } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import { setEJWH } from '@shop/bills/checks'
import { askToSave } from '@shop/bills/questions'
import { type BillKey, type BillRecord, keyOf } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import { SERVICE } from '@shop/core/billTypes'
import AddCarInfo from '@shop/customers/blocks/AddCarInfo.vue'
import { openAdvice, startAdvice } from '@shop/customers/carDetail/nextSteps'
import type { CarRecord } from '@shop/customers/records'
import { inspectionScreens } from '@shop/inspection/routes'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { CarHead } from '@shop/ui/customers/records'
import BillGainMoney from './BillGainMoney.vue'
import { eHealthRegion, reportsStages, reportStage } from './eHealth'
import OtSignImg from './pads/OtSignImg.vue'
import { signBill } from './pads/signature'
import { EHealth, type ServiceHead, type ServicePicture } from './records'
import { type PictureGroup, serviceBillApi } from './serviceBillApi'
import type { ServiceEditing, ServiceWork } from './useServiceWork'

const SIGNATURES = { 结算签名: 'JSSignImg', 接待签名: 'JDSignImg' } as const

/** The customer's signature on a saved bill. */
export function signatureOf<Kind extends keyof typeof SIGNATURES>(
  bill: Bill<BillRecord & Record<(typeof SIGNATURES)[Kind], ServicePicture[]>>,
  imageType: Kind,
  save?: (signature: PictureGroup) => Promise<unknown>,
) {
  const list = SIGNATURES[imageType]
  const picture = () => bill.record[list][0]?.CarImage

  async function sign() {
    if (await signBill(bill.record.master.ID, imageType, save)) await bill.refresh(list)
  }

  const show = () => showPopup(OtSignImg, { imgUrl: picture(), title: imageType, onSign: () => bill.run(sign) })
  return { picture, sign, show }
}

/** Reports a settled bill to the region, without making anybody wait. */
export function reportSettled(head: ServiceHead) {
  if (eHealthRegion()) reportStage(head, reportsStages() ? EHealth.settled : undefined).catch(reportUncaught)
  if (setEJWH(head.BusinessCategory))
    serviceBillApi.ejwhLoad({ BillID: head.ID, BillNo: head.BillNo }).catch(reportUncaught)
}

export const showGainMoney = async (head: BillKey) =>
  showPopup(BillGainMoney, { list: await serviceBillApi.getBillGainMoney(keyOf(head)) })

export const toExamination = ({ ID, BillNo }: BillKey, CarInfo?: Partial<BillCar>) =>
  openScreen(inspectionScreens.inspectionEditor, {
    paramName: 'service_select_examination',
    repairID: ID,
    repairBillNo: BillNo,
    repairBillType: SERVICE,
    CarInfo,
  })

/** 保养建议, for the mileage that the car has come with. What the car lacks is asked for first. */
export function toSuggestions({ bill, beside: { car } }: ServiceWork) {
  const { master } = bill.record
  const { CarID: ID, CarVIN: VIN, CarType: Type, CarBuyDate: BuyDate, ThisMileage: MileageLast } = master
  const purpose = { paramName: 'service_select_others' }

  function goOn({ master: completed }: CarRecord) {
    const { VIN: CarVIN, Type: CarType, BuyDate: CarBuyDate, LevelID } = completed
    for (const known of [car, master]) put(known, { CarVIN, CarType, CarBuyDate, LevelID })
    return openAdvice(completed, [], purpose)
  }
  const complete = () => showPopup(AddCarInfo, { carID: ID, flagVin: true, onBtnSureVIN: goOn })

  return startAdvice({ ...car, ID, VIN, Type, BuyDate, MileageLast } as CarHead, complete, purpose)
}

export async function voidBill({ bill, begin }: ServiceEditing) {
  if (!(await dialog.confirm('确定作废该单据？', { danger: true }))) return
  await bill.void(async () => {
    await begin()
    toast.succeed('操作成功')
  })
}

/** Leaving with changes asks whether to save them. `checkAndSave` answers whether it has. */
export function useSaveQuestion({ bill }: Pick<ServiceWork, 'bill'>, checkAndSave: () => Promise<boolean>) {
  const screen = useScreen()

  async function saveAndLeave() {
    if (!(await checkAndSave())) return
    screen.guardLeaving(undefined)
    await screen.close()
  }

  async function offerToSave() {
    const answer = await askToSave()
    // Not awaited: no screen opens until this answers, and an earlier command may still have to open one.
    if (answer === '是') bill.run(saveAndLeave).catch(reportUncaught)
    return answer === '否'
  }

  screen.guardLeaving(() => !bill.isChanged || offerToSave())
}
