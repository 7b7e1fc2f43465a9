import { isBlank } from '@shared/helpers/records'
import { onPicked, openScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { recallCar } from '@shop/bills/carHead'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import { priceLinesFor } from '@shop/bills/party'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import type { BillCar } from '@shop/ui/bills/billCar'
import { shallowRef } from 'vue'
import { reservationApi } from '../reservationApi'
import { frontOfficeScreens } from '../routes'
import { ofBooking, reservation, setCarInfo } from './reservation'
import { useConfirmation } from './useConfirmation'

const CHOICES = [
  ['OrderType', '请选择预约方式'],
  ['OrderDate', '请选择预约时间'],
  ['OrderFlexMinute', '请选择弹性时间'],
  ['BusinessCategory', '请选择业务类别'],
] as const

/** A reservation under edit: where it comes from, and the commands of its editor. */
export function useReservation() {
  const car = shallowRef<Partial<BillCar>>({})
  const kind: typeof reservation = {
    ...reservation,
    save: (copy) => reservation.save({ ...copy, CarInfo: car.value }),
  }
  const bill = useBill(kind)
  const head = () => bill.record.master
  const { confirming, confirm } = useConfirmation(bill, car)

  priceLinesFor(() => car.value)

  const { begin } = useEditor(bill, {
    begun: ({ master }) => Promise.all([recallCar(car, master), nameSalesman(master)]),
    opened({ master }) {
      setBillDate(master, 'BillDate')
      return recallCar(car, master)
    },
  })
  onPicked<typeof frontOfficeScreens.weChatBooking>({
    WXreserve: (booked, { hasmainwx }) => begin(ofBooking(booked, hasmainwx ? '1' : '')),
  })

  /** Another car begins another reservation. */
  async function takeCar(chosen: BillCar) {
    if (head().BillNo && !chosen.isEdit) await begin()
    await bill.fill(() => {
      setCarInfo(head(), chosen, car.value)
      car.value = chosen
      return nameSalesman(head())
    })
  }

  const maySave = () =>
    (!!head().CarID || refuse('请选择车辆', 'party')) &&
    (!!car.value.CarCode || refuse('请添加车牌号', 'party')) &&
    bill.mayStore() &&
    CHOICES.every(([field, text]) => !isBlank(head()[field]) || refuse(text, field))

  const checkCar = () =>
    void reservationApi.checkCar({ CarID: head().CarID, CarCode: head().CarCode }).catch(reportUnexpected)
  const store = () => bill.save(checkCar)

  async function discard() {
    if (!bill.may(Right.void) || !(await dialog.confirm('确定作废该单据？', { danger: true }))) return
    await bill.void(begin)
  }

  return {
    bill,
    car,
    confirming,
    takeCar,
    discard,
    save: async () => maySave() && (await store()) && toast.succeed('保存成功'),
    saveAndConfirm: async () => (confirming.show = maySave() && (await store())),
    confirm,
    openDrafts: () =>
      openScreen(frontOfficeScreens.reservationDrafts, { paramName: 'linshi', carCode: head().CarCode }),
    showBooking: () =>
      openScreen(frontOfficeScreens.weChatBooking, { BillNo: head().WeiXinOrderNo ?? '', type: 'detail' }),
    importBooking: () => openScreen(frontOfficeScreens.weChatBookings, { isSelector: true }),
  }
}
