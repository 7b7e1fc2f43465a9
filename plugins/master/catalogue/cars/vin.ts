import { latest } from '@shared/helpers/async'
import { VIN_LENGTH } from '@shared/helpers/vin'
import { openScreen, useScreen } from '@shared/screens'
import { storedList } from '@shared/session/storage'
import { toast } from '@shared/ui/toast'
import { gvBaseData } from '../../core/gvBaseData'
import { epcApi } from '../epcApi'
import type { CatalogueCarType } from '../records'
import { catalogueScreens } from '../routes'

const LONGEST_HISTORY = 20

/** Newest first; never cleared. */
export const vinHistory = storedList<{ vin: string; carType: string }>('VinHistory')

/** A pair that is known keeps its place. */
export function remember(vin: string, { psalename: carType }: CatalogueCarType) {
  const history = vinHistory.get() ?? []
  if (history.some((entry) => entry.vin === vin && entry.carType === carType)) return
  vinHistory.set([{ vin, carType }, ...history].slice(0, LONGEST_HISTORY))
}

/** A VIN of one model makes that the catalogue's car and runs `goOn`; one of several leads to the choice among them. */
export function useVinSearch(goOn: (car: CatalogueCarType, vin: string) => unknown) {
  const screen = useScreen()
  const identify = latest(epcApi.getCarTypeByVin)

  return async (vin: string) => {
    if (!vin) return toast.info('请扫描或输入VIN码')
    if (vin.length !== VIN_LENGTH) return toast.info('无效的VIN码')
    const { data } = await identify({ vin })
    if (!data?.[0] || !screen.isTop()) return
    if (data.length > 1) return openScreen(catalogueScreens.vinModels, { data, vin })
    gvBaseData.MUTATION_VavivAve_CarType(data[0])
    return goOn(data[0], vin)
  }
}
