import { dialog } from '@shared/ui/dialog'

/** A factor above 1 raises the price. Often a 9 was meant to be 九折, which is 0.9. */
export const confirmRise = (factor: number) =>
  factor <= 1 || dialog.confirm(`折扣${factor}是原价的${factor}倍（九折请输入0.9），确定吗？`, { danger: true })
