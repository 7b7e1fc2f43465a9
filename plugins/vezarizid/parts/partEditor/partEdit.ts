import { useDraft } from '@shared/helpers/draft'
import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { onPicked, onShown } from '@shared/screens'
import { reportUncaught, withHead } from '@shared/server/failure'
import { shopOption } from '@shared/session/options'
import { toast } from '@shared/ui/toast'
import type { CarModel } from '@shop/customers/carModels/catalogues'
import { shareByDefault } from '@shop/customers/sharing'
import { spellingOf } from '@shop/customers/spelling'
import { supplierScreens } from '@shop/suppliers/routes'
import { reactive, toRef } from 'vue'
import { blankPart } from '../blanks'
import { categoryCode } from '../categories'
import { commissionOf } from '../commission'
import { commonCarType, partFromServer, partToServer } from '../part'
import { partApi } from '../partApi'
import type { Category, CommonCarType, PartRecord } from '../records'
import { partScreens } from '../routes'

const MOST_PICTURES = 20

export const sharingOf = (record: PartRecord) => reactive({ master: record.master, shared: toRef(record, 'PartShare') })

async function newPart() {
  const record = blankPart(newGuid())
  record.master.CostMethod = shopOption(101001) || record.master.CostMethod
  const barCode = partApi.getUnit1BarCode({ BarCodeKind: shopOption(400034) ?? '' }).catch(reportUncaught)
  await shareByDefault(sharingOf(record), 'part')
  record.master.Unit1BarCode = (await barCode)?.BarCode ?? ''
  return record
}

/** The part under edit, and all that changes more than one of its fields. */
export function usePartEdit() {
  const draft = useDraft(blankPart(''), {
    fetch: async (ID, loading) => partFromServer(withHead(await partApi.getPartDetailNew({ ID }, loading))),
    async store(record, isNew) {
      const sent = partToServer({ ...record, flag: isNew ? 1 : 2 })
      await partApi.SavePartNew(sent, true)
      return sent
    },
  })
  const master = () => draft.record.master
  const spellings = (['PartName', 'Brand', 'CarType'] as const).map((name) => spellingOf(master, name, `${name}Spell`))
  const refreshSpelling = () => Promise.all(spellings.map((refresh) => refresh()))

  onPicked<typeof supplierScreens.supplierSelector>({
    selSupplier: ({ ID, ClientName }) => put(draft.record.PartEnt, { ClientID: ID, ClientName }),
  })
  onPicked<typeof partScreens.partLocations>({ StorageWarn: (list) => (draft.record.StorageWarn = list) })
  onShown<CommonCarType[]>(({ handed }) => {
    // An emptied list counts too.
    if (handed?.paramName === 'commonCarType' && handed.item) draft.record.PartCarType = handed.item
    const model = handed?.CarType as CarModel | undefined
    if (!model?.CarType) return
    if (handed?.extra === 'common') return draft.record.PartCarType.push(commonCarType(model, master().ID))
    put(master(), { CarType: model.CarType, CarTypeID: model.CarTypeID ?? 0 })
    return refreshSpelling()
  })

  async function chooseCategory(category: Category) {
    const { id, text, markupRate } = category
    put(draft.record.PartEnt, commissionOf(category))
    put(master(), {
      PartTypeInnerCode: id,
      PartTypeCode: categoryCode(category),
      PartTypeName: text,
      MarkupRate: markupRate,
    })
    if (master().PartCode) return
    const { InnerCode } = await partApi.getPartCode({ PartTypeInnerCode: id })
    master().PartCode ||= InnerCode
  }

  async function addPictures() {
    const isFull = () => draft.record.PartPics.length >= MOST_PICTURES
    if (isFull()) return toast.info('最大支持能上传20张图片')
    for (const Pic of await nativeBridge.Picture({ target: 'AppAbsoluteIndex', count: 8, lockFlag: 1 })) {
      if (isFull()) return toast.info('最大支持上传20张图片')
      const { PartPics } = draft.record
      PartPics.push({ Pic, ID: newGuid(), PartID: master().ID, RowNo: PartPics.length + 1 })
    }
  }

  return {
    draft,
    open: async (id?: string) => (id ? draft.load(id) : draft.start(await newPart())),
    refreshSpelling,
    chooseCategory,
    addPictures,
  }
}
