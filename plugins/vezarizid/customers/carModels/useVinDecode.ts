import { latest } from '@shared/helpers/async'
import { toast } from '@shared/ui/toast'
import { reactive } from 'vue'
import { VIN_LENGTH } from '../car'
import { carApi } from '../carApi'
import type { DecodedModel } from '../records'

/** Decodes a car's VIN and applies the first model. `options` holds them all, for `ot-vin-car-type`. */
export function useVinDecode(car: () => { VIN: string }, apply: (model: DecodedModel) => void) {
  const ask = latest((vin: string) => carApi.getCarTypeByVIN({ vin }, true))
  const decoder = reactive({
    options: [] as { value: string; text: string; model: DecodedModel }[],
    choosing: false,
    choose: ({ model }: { model: DecodedModel }) => apply(model),

    /** Resolves with the number of models. */
    async decode() {
      const vin = (car().VIN = (car().VIN ?? '').replace(/\s/g, ''))
      if (vin.length !== VIN_LENGTH) return (toast.info('请输入正确的VIN'), 0)
      const models = await ask(vin)
      if (car().VIN !== vin) return 0
      decoder.options = models.map((model) => ({ value: model.ID, text: model.SaleName, model }))
      if (models[0]) apply(models[0])
      else toast.info('未解析出任何车型')
      return models.length
    },
  })
  return decoder
}
