import { VIN_LENGTH } from '@shared/helpers/vin'
import { toast } from '@shared/ui/toast'
import { reactive } from 'vue'
import { carApi } from '../carApi'
import type { DecodedModel } from '../records'

/**
 * Decodes a car's VIN and applies the first model. `options` holds them all, for `ot-vin-car-type`; with `askAtOnce`
 * that opens by itself when there are several.
 */
export function useVinDecode(
  car: () => { VIN: string },
  apply: (model: DecodedModel) => void,
  { askAtOnce = false } = {},
) {
  const decoder = reactive({
    options: [] as { value: string; text: string; model: DecodedModel }[],
    choosing: false,
    choose: ({ model }: { model: DecodedModel }) => apply(model),

    async decode() {
      const vin = (car().VIN ?? '').replace(/\s/g, '')
      car().VIN = vin
      if (vin.length !== VIN_LENGTH) return toast.info('请输入正确的VIN')
      const models = await carApi.getCarTypeByVIN({ vin }, true)
      decoder.options = models.map((model) => ({ value: model.ID, text: model.SaleName, model }))
      if (models[0]) apply(models[0])
      else toast.info('未解析出任何车型')
      decoder.choosing = askAtOnce && models.length > 1
    },
  })
  return decoder
}
