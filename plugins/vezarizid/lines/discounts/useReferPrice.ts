import { type Objection, passes } from '@shared/ui/form/refusal'
import { partTaxInPrice } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import { shallowRef } from 'vue'
import { usePrompt } from '../frame/usePrompt'

/** 参考价格 of a goods line: `<OtReferPriceSelector v-bind="referPrice.popup" />`, then `referPrice.open(line)`. */
export function useReferPrice(objection: (line: Part) => Objection, changed?: () => void) {
  const prompt = usePrompt<[number]>()
  const item = shallowRef<Part>()

  function open(line: Part) {
    item.value = line
    prompt.ask((price) => {
      if (!passes(objection(line))) return
      line.TaxInPrice = price
      partTaxInPrice(line)
      changed?.()
    })
  }

  return {
    open,
    get popup() {
      return { ...prompt.popup, item: item.value, onChoose: prompt.answer }
    },
  }
}
