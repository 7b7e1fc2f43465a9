import type { CardType } from './records'

/** No screen shows a card's password, only that it has one. */
export const maskedPassword = (password?: string) => (password ? '******' : '')

type Rates = Pick<CardType, 'IntegralRate' | 'IntegralExchgRate'>

/** As rows of `facts`. */
export const pointRules = {
  IntegralRate: { label: '积分规则', text: ({ IntegralRate }: Rates) => `消费${IntegralRate ?? 0}元积1分` },
  IntegralExchgRate: {
    label: '兑换规则',
    text: ({ IntegralExchgRate }: Rates) => `使用${IntegralExchgRate ?? 0}积分兑1元`,
  },
}
