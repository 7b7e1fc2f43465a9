import { where } from '@shared/server/listQuery'
import { getUserRight, Right } from '@shared/session/rights'
import { useCarDraft } from '../carDraft'
import { newCar } from '../carFields'
import { adoptClient } from '../client'
import { clientApi } from '../clientApi'
import type { CarOffer } from '../records'
import { CUSTOMERS } from '../rights'
import { shareByDefault } from '../sharing'
import { useOwner } from './owner'

export interface EditorQuery {
  carID: string
  carCode: string
  clientID: string
  paramName: string
  /** "scan": the save goes on to the car's detail. */
  type: string
  /** How the route guard's scan gives its plate. */
  CarCode: string
  RouterFrom: string
}

const OPENERS_WITH_PLATE = ['repairAddCar', 'index', 'chat', 'carQuery']

export function presetPlate({ paramName = '', carCode = '', RouterFrom, CarCode = '' }: Partial<EditorQuery>) {
  if (RouterFrom === 'index' && CarCode) return CarCode
  return OPENERS_WITH_PLATE.includes(paramName) ? carCode : ''
}

/** All that the car editor holds: the car, its owner, and the pictures to delete once a save has dropped them. */
export function useCarEdit() {
  const car = useCarDraft(newCar())
  const owner = useOwner()
  const droppedPictures: string[] = []

  async function loadCar(id: string) {
    await car.load(id)
    droppedPictures.length = 0
    const { ClientID } = car.record.master
    if (ClientID) await owner.draft.load(ClientID)
    else owner.draft.start(owner.draft.blank())
  }

  /** Until the user names a new owner, the plate does. */
  function nameOwnerAfter(plate: string, plateBefore = '', { master } = owner.draft.record) {
    const unnamed = !master.ClientName || master.ClientName === plateBefore
    if (unnamed && owner.draft.isNew && getUserRight(CUSTOMERS, Right.add)) master.ClientName = plate
  }

  async function startCar(plate: string) {
    const [record, client] = [newCar(), owner.draft.blank()]
    record.master.CarCode = plate || record.master.CarCode
    await shareByDefault(record, 'car')
    car.start(record)
    nameOwnerAfter(plate, '', client)
    owner.draft.start(client)
  }

  async function open(query: Partial<EditorQuery>) {
    const plate = presetPlate(query)
    await (query.carID && !plate ? loadCar(query.carID) : startCar(plate))
    if (query.clientID) await owner.draft.load(query.clientID)
  }

  /** Fills a new car from the platform's offer. An owner whom the shop knows by mobile is not created again. */
  async function adopt({ carinfo: { ID, EditTime, CreateTime, ...carinfo }, ...offer }: CarOffer) {
    const mobile = offer.linkmanent.find(({ FlagMain, Mobile }) => Number(FlagMain) && Mobile)?.Mobile
    const { rows: [known] = [] } = mobile
      ? await clientApi.getEntityList({ pageSize: 1, pageIndex: 1, param: [where('c.Mobile', '%_%', mobile)] }, true)
      : {}
    if (known) await owner.draft.load(known.ID, true)
    else owner.draft.start(adoptClient(owner.draft.isNew ? owner.draft.record : owner.draft.blank(), offer))
    Object.assign(car.record.master, carinfo)
  }

  /** Gives the car to a customer on file. */
  async function chooseOwner(id: string) {
    await owner.draft.load(id, true)
    car.record.master.ClientID = id
  }

  const isChanged = () => car.isChanged || owner.isChanged

  return { car, owner, droppedPictures, open, nameOwnerAfter, adopt, chooseOwner, isChanged }
}

export type CarEdit = ReturnType<typeof useCarEdit>
