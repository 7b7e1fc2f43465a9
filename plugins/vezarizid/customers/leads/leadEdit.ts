import { useDraft } from '@shared/helpers/draft'
import { clone, put, sameData } from '@shared/helpers/records'
import { phonePoint, placeAt, toPoint } from '@shared/map/places'
import { delPic } from '@shop/ui/pictures/delPic'
import { Refusal, reportUnexpected, TransportFailure } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref } from 'vue'
import { newLead, picturesOf, setPictures } from './lead'
import { MATCHED, type Lead } from './records'
import { salesLeadApi } from './salesLeadApi'

class LeadGone extends Refusal {}

async function fetchLead(id: string, loading?: boolean) {
  const { rows } = await salesLeadApi.billDetail({ param: [where('ID', '=', id)], pageIndex: 1, pageSize: 1 }, loading)
  if (rows[0]) return { master: rows[0] }
  toast.info('该商机已不存在')
  throw new LeadGone(id)
}

async function storeLead({ master }: { master: Lead }, isNew: boolean) {
  await salesLeadApi.saveInfo({ ...master, flag: isNew ? 1 : 2 }, true)
  return master
}

/** The lead under edit. The server and other programs move its state on meanwhile, which a save leaves as it is. */
export function useLeadEdit() {
  const draft = useDraft({ master: newLead() }, { fetch: fetchLead, store: storeLead })
  const lead = computed(() => draft.record.master)
  const point = computed(() => toPoint(lead.value.MapLng, lead.value.MapLat))
  const openid = ref('')
  const droppedPictures: string[] = []

  /** A copy from when only the phone's position had been filled in. A lead that still equals it has nothing to lose. */
  let merelyLocated: Lead | undefined
  const isChanged = () => draft.isChanged && !sameData(lead.value, merelyLocated)

  function note(found: Partial<Lead>) {
    const isUntouched = !isChanged()
    put(lead.value, found)
    if (isUntouched) merelyLocated = clone(lead.value)
  }

  async function locate() {
    const addressBefore = lead.value.MapAddr
    const here = await phonePoint()
    if (!here) return
    note({ MapLng: here.lng, MapLat: here.lat })
    const { address } = await placeAt(here)
    if (lead.value.MapAddr === addressBefore) note({ MapAddr: address })
  }

  async function open(row?: Pick<Lead, 'ID' | 'ClientOpenID'>) {
    try {
      if (row) await draft.load(row.ID)
    } catch (error) {
      if (error instanceof LeadGone) return
      throw error
    }
    openid.value = row?.ClientOpenID ?? ''
    if (!point.value) locate().catch(reportUnexpected)
  }

  /** A save whose answer was lost may have filed the lead, and the plate would then be refused because of it. */
  let unansweredPlate = ''

  /** Rejects when the server allows no new lead under the plate. */
  async function checkPlate() {
    const { CarCode } = lead.value
    if (CarCode && draft.isNew && CarCode !== unansweredPlate) await salesLeadApi.checkCar({ CarCode })
  }

  async function match(successText: string) {
    const plate = lead.value.CarCode
    if (!plate) return
    const before = clone(lead.value)
    await checkPlate()
    const car = await salesLeadApi.carInfo({ param: [where('CarCode', '=', plate)] })
    if (lead.value.CarCode !== plate) return
    if (!car || !car.CarCode) return toast.info('没有匹配成功的客户')
    // What was typed meanwhile stays.
    for (const field of MATCHED) if (lead.value[field] === before[field]) lead.value[field] = car[field] ?? ''
    openid.value = car.ClientOpenID ?? ''
    toast.succeed(successText)
  }

  const addPictures = (paths: string[]) => setPictures(lead.value, [...picturesOf(lead.value), ...paths])

  function dropPicture(path: string) {
    const kept = picturesOf(lead.value).filter((other) => other !== path)
    setPictures(lead.value, kept)
    droppedPictures.push(path)
  }

  async function save(validateForm: () => boolean) {
    await checkPlate()
    if (!validateForm()) return
    const dropped = droppedPictures.length
    const { CarCode } = lead.value
    const saved = await draft.save().catch((error) => {
      if (error instanceof TransportFailure) unansweredPlate = CarCode
      throw error
    })
    const stillHeld = picturesOf(saved)
    merelyLocated = undefined
    delPic(droppedPictures.splice(0, dropped).filter((path) => !stillHeld.includes(path)))
    toast.succeed('保存成功')
  }

  const isSaved = computed(() => !draft.isNew)
  return reactive({ lead, point, openid, isSaved, isChanged, open, match, addPictures, dropPicture, save })
}
