const payers = (...texts: string[]) => ['未选择', ...texts].map((text, index) => ({ value: index - 1, text }))

/** `WuLiuPayType`, on a purchase and on a return. With 1 the freight was advanced, and is settled with the goods. */
export const FREIGHT_PAYERS = {
  in: payers('供方支付', '供方代垫', '我方支付'),
  out: payers('我方支付', '我方代垫', '供方支付'),
}

/** Who pays the carrier, as a row to choose from. */
export const freightRow = (side: keyof typeof FREIGHT_PAYERS) => ({
  field: 'WuLiuPayType' as const,
  label: '运费支付方式',
  options: FREIGHT_PAYERS[side],
  placeholder: '未选择',
  props: { popupTitle: '支付方式', describe: '请选择支付方式', strict: true },
})
