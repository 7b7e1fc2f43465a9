import { put, sameId } from '@shared/helpers/records'
import { latest } from '@shared/helpers/async'
import { Overtaken, reportUnexpected } from '@shared/server/failure'
import { computed, ref } from 'vue'
import { staffStore } from '../core/staffStore'
import { useEditedRecord } from '../forms/editedRecord'
import { useFillerPicker } from '../forms/pickPeople'
import { twinRequest, useTwinOffer } from '../forms/twins'
import { ofCompany } from '../lists/conditions'
import type { Sheet, SheetKind } from './sheetKind'

export function useSheetEditor<Whole extends Sheet>(kind: SheetKind<Whole>) {
  const offer = useTwinOffer(kind.detail)
  const user = staffStore.userInfo!
  const { ID, record, loader, submit } = useEditedRecord(
    kind.blank({ UserID: user.UserID, UserName: user.UserName }),
    kind.load,
    kind,
  )
  const isFree = ref(true)
  const findTwin = latest(kind.twin.list)

  /** A sheet always goes to the user's own company, whichever is in view. */
  async function checkUnique() {
    const conditions = kind.twin.conditions(record.value)
    if (!conditions) return
    isFree.value = false
    const request = twinRequest([...conditions, ...ofCompany(user)], kind.twin.orderby)
    const [twin] = await findTwin(request).catch((failure) => {
      // Saving asks once more.
      if (!(failure instanceof Overtaken)) isFree.value = true
      throw failure
    })
    isFree.value = !twin || sameId(twin.ID, ID)
    if (!isFree.value) await offer(twin!.ID, `${kind.twin.words(record.value)}${kind.name}已存在，是否查看？`)
  }
  // Who has such a sheet already learns it before typing another.
  if (!ID) checkUnique().catch(reportUnexpected)

  const pickFiller = useFillerPicker(({ UserID, UserName }) => {
    put(record.value, { UserID, UserName })
    if (!ID) return checkUnique()
  })

  async function save() {
    // A colleague may have been faster, or an earlier try may have arrived without an answer.
    if (!ID) await checkUnique()
    if (isFree.value) await submit(kind.save)
  }

  const actions = computed(() => [{ text: '保存', disabled: !isFree.value, onClick: save }])
  return { sheet: record, isStored: !!ID, loader, pickFiller, checkUnique, actions }
}
