/*
 * Holds the state of one lead while it is entered or edited. open loads a stored lead or keeps the
 * blank one, match fills it from a car on file, and save sends it. isSaved runs through all of
 * this: it decides whether the plate is checked and whether the server inserts or updates.
 */
import { put } from '@shared/helpers/records'
import { phonePoint, placeAt, toPoint } from '@shared/map/places'
import { reportUnexpected } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { toast } from '@shared/ui/toast'
import { delPic } from '@shop/ui/pictures/delPic'
import { computed, reactive, ref } from 'vue'
import { newLead, picturesOf, setPictures } from './lead'
import { type Lead, MATCHED } from './records'
import { salesLeadApi } from './salesLeadApi'

export function useLeadEdit() {
  const lead = ref(newLead())
  const isSaved = ref(false)
  const point = computed(() => toPoint(lead.value.MapLng, lead.value.MapLat))
  const openid = ref('')
  // Removed pictures wait here until a save succeeds, so the stored lead does not lose files that
  // it still refers to.
  const droppedPictures: string[] = []

  async function locate() {
    const here = await phonePoint()
    if (!here) return
    // Set before the address is looked up, so the coordinates remain even if that lookup fails.
    put(lead.value, { MapLng: here.lng, MapLat: here.lat })
    const { address } = await placeAt(here)
    lead.value.MapAddr = address
  }

  async function open(row?: Pick<Lead, 'ID' | 'ClientOpenID'>) {
    if (row) {
      openid.value = row.ClientOpenID ?? ''
      const { rows } = await salesLeadApi.billDetail({ param: [where('ID', '=', row.ID)], pageIndex: 1, pageSize: 1 })
      if (!rows[0]) return
      lead.value = rows[0]
      isSaved.value = true
    }
    // Not awaited: open resolves while the position is still being found, and a failure is
    // reported instead of rejecting open.
    if (!point.value) locate().catch(reportUnexpected)
  }

  /** Rejects when the server allows no new lead under the plate. */
  async function checkPlate() {
    const { CarCode } = lead.value
    // A saved lead is skipped, because the check is about entering a new one.
    if (CarCode && !isSaved.value) await salesLeadApi.checkCar({ CarCode })
  }

  async function match(successText: string) {
    const plate = lead.value.CarCode
    if (!plate) return
    const car = await salesLeadApi.carInfo({ param: [where('CarCode', '=', plate)] })
    if (!car || !car.CarCode) return toast.info('没有匹配成功的客户')
    // Overwrites what was typed, and empties the fields that the car lacks.
    for (const field of MATCHED) lead.value[field] = car[field] ?? ''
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
    // A refusal rejects here, so neither validation nor saving follows.
    await checkPlate()
    if (!validateForm()) return
    await salesLeadApi.saveInfo({ ...lead.value, flag: isSaved.value ? 2 : 1 }, true)
    // Set only after the request succeeded, so a failed first save is repeated as an insert.
    isSaved.value = true
    // splice(0) hands over the list and empties it, so a later save does not delete the same
    // pictures again.
    delPic(droppedPictures.splice(0))
    toast.succeed('保存成功')
  }

  // reactive unwraps the refs, so callers use lead or isSaved without `.value`.
  return reactive({ lead, point, openid, isSaved, open, checkPlate, match, addPictures, dropPicture, save })
}
