import { useDraft } from '@shared/helpers/draft'
import { withHead } from '@shared/server/failure'
import { carFromServer, carToServer } from './car'
import { carApi } from './carApi'
import type { CarRecord } from './records'

/** The one way in which screens load and save a car. A save resolves with the car's id and the head as it was sent. */
export const useCarDraft = (blank = { master: {} } as CarRecord) =>
  useDraft(blank, {
    fetch: async (ID, loading) => carFromServer(withHead(await carApi.getCarInfo({ ID }, loading))),
    async store(record) {
      const sent = carToServer(record)
      const { ID } = await carApi.saveCarInfo(sent, true)
      return { ...sent.master, ID }
    },
  })
