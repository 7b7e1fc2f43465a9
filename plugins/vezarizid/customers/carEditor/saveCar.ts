import { reportUncaught } from '@shared/server/failure'
import { getUserRight, NO_RIGHT, Right } from '@shared/session/rights'
import type { FormChecks } from '@shared/ui/form/control'
import { type Objection, passes, refuse } from '@shared/ui/form/refusal'
import { checkSelData } from '@shop/core/checks'
import { CARS, CUSTOMERS } from '@shop/ui/customers/rights'
import { delPic } from '@shop/ui/pictures/delPic'
import { INSURANCE_DATES, optionFault } from '../car'
import { carApi } from '../carApi'
import type { CarEdit } from './carEdit'

function objectionsTo({ car, owner }: CarEdit): Objection[] {
  const { result, remark } = checkSelData(car.record.master, ['EngineOilLevel'])
  return [
    !result && `${remark}:原保存值已无法使用`,
    owner.draft.isNew && !getUserRight(CUSTOMERS, Right.add) && '您没有新增客户的权限',
    // The same right for cars on file: the screens that open the editor ask for the right to modify.
    !getUserRight(CARS, Right.add) && NO_RIGHT,
  ]
}

/**
 * Saves the owner, then the car, and resolves with the car as saved; with nothing when a check refused it. After any
 * failure it can simply be run again.
 */
export async function saveCar(edit: CarEdit, form: FormChecks) {
  const { car, owner, droppedPictures } = edit
  const { isNew } = car

  if (!passes(optionFault(car.record.master, isNew))) return
  await owner.draft.refreshSpelling()
  if (!form.validate('请检查必填项内容')) return
  if (!passes(...objectionsTo(edit))) return
  if (!owner.fileContact()) return void refuse('联系人不能为空')

  if (owner.mayEdit) await owner.draft.save()
  car.record.master.ClientID = owner.draft.record.master.ID
  const saved = await car.save()

  delPic(droppedPictures.splice(0))
  const emptied = isNew ? [] : INSURANCE_DATES.filter((date) => !saved[date])
  if (emptied.length) carApi.clearData({ BillType: 'car', Cols: emptied.join(','), ID: saved.ID }).catch(reportUncaught)
  return saved
}
