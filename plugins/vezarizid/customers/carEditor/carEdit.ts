import { given, isOn, put } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { useCarDraft } from '../carDraft'
import { newCar } from '../carFields'
import { adoptClient } from '../client'
import { clientApi } from '../clientApi'
import type { CarOffer } from '../records'
import { shareByDefault } from '../sharing'
import { useOwner } from './owner'

export interface EditorQuery {
  carID: string
  carCode: string
  clientID: string
  paramName: string
  /** "scan": the save goes on to the car's detail. */
  type: string
  /** The plate, when the page of all applications opened the editor. */
  CarCode: string
  RouterFrom: string
  /** "selector": opened by a list to choose from. */
  frompage: string
}

/** What the editor hands back. */
export interface SavedCar {
  paramName: 'carAdd' | 'carEdit'
  carCode: string
  /** Read by the car list, to show the saved car. */
  ID?: string
}

const OPENERS_WITH_PLATE = ['repairAddCar', 'index', 'chat', 'carQuery']

function plateOf({ paramName = '', carCode = '', RouterFrom, CarCode = '' }: Partial<EditorQuery>) {
  if (RouterFrom === 'index' && CarCode) return CarCode
  return OPENERS_WITH_PLATE.includes(paramName) ? carCode : ''
}

async function partnerWith(mobile: string) {
  const param = [where('c.Mobile', '%_%', mobile)]
  return (await clientApi.getEntityList({ pageSize: 1, pageIndex: 1, param })).rows[0]
}

/** All that the car editor holds: the car, its owner, and the pictures to delete once a save has dropped them. */
export function useCarEdit(query: Partial<EditorQuery>) {
  const car = useCarDraft(newCar())
  const owner = useOwner()
  const droppedPictures: string[] = []

  const givenPlate = plateOf(query)
  const carID = givenPlate ? undefined : query.carID

  async function startCar() {
    const record = newCar()
    if (givenPlate) record.master.CarCode = givenPlate
    await shareByDefault(record, 'car')
    car.start(record)
  }

  async function open() {
    await (carID ? car.load(carID) : startCar())
    const ownerID = query.clientID || car.record.master.ClientID
    if (ownerID) await owner.draft.load(ownerID)
  }

  /** Fills the form from the platform's offer. An owner whom the shop knows by mobile is not created again. */
  async function adopt({ carinfo: { ID, EditTime, CreateTime, ...carinfo }, ...offer }: CarOffer) {
    const mobile = offer.linkmanent?.find(({ FlagMain, Mobile }) => isOn(FlagMain) && Mobile)?.Mobile
    const known = mobile && (await partnerWith(mobile))
    if (known) await owner.draft.load(known.ID, true)
    else owner.draft.start(adoptClient(owner.draft.isNew ? owner.draft.record : owner.draft.blank(), offer))
    put(car.record.master, given(carinfo))
  }

  return {
    car,
    owner,
    droppedPictures,
    isForNewCar: !carID,
    givenPlate,
    open,
    adopt,
  }
}

export type CarEdit = ReturnType<typeof useCarEdit>
