import { typed } from '@shared/ui/form/fields'

/** The row of a payment popup for the amount, which lies between 0 and the limit once there is one. */
export const payAmount = <Form extends { UseMoney: string }>(limit?: number) =>
  typed<Form>('UseMoney', '支付金额', {
    control: 'number',
    rules: limit === undefined ? {} : { min_value: 0, max_value: limit },
  })
