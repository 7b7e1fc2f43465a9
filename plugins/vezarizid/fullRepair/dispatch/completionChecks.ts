// What the server has to say before a repair is completed.
import type { Asking } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { billApi } from '@shop/bills/billApi'
import { CHECKS } from '@shop/bills/checks'
import { COMPLETION } from '@shop/core/billTypes'
import { purchaseApi } from '@shop/purchase/purchaseApi'
import type { ServiceHead } from '@shop/service/records'

const LONGEST = 100

/** `detail` maps a check's bit to its message. The first two stop the completion, the others only warn. */
export function findingsOf(detail: Partial<Record<number, string>>) {
  const texts = (...bits: number[]) => bits.flatMap((bit) => detail[bit] || []).join('；')
  return { errors: texts(2, 4), warnings: texts(16, 32) }
}

/** Cuts a long list of names between two of them. */
export function firstNames(names: string) {
  const end = names.indexOf(',', LONGEST - 1)
  return end < 0 ? names : names.slice(0, end)
}

export async function mayComplete({ ID: BillID, CarCode }: ServiceHead, { ask }: Asking) {
  const verdict = await billApi.checkBill({ BillType: String(COMPLETION), BillID, CheckCode: CHECKS.completion })
  if (Number(verdict.master) === 0) return true

  const { errors, warnings } = findingsOf(Object(verdict.detail))
  if (errors) return dialog.alert(errors, '警告').then(() => false)

  const { msg: unused } = await purchaseApi.getNoUsePartByCar({ CarCode, BillID })
  if (unused && !(await ask(firstNames(unused), { title: '提示' }))) return false
  return !!warnings && ask(warnings, { title: '操作确认' })
}
