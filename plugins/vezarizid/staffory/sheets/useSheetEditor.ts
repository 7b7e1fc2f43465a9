import { latest } from '@shared/helpers/async'
import { replaceScreen, useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { computed, ref } from 'vue'
import { listRequest } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'
import { ofCompany } from '../lists/conditions'
import { useEditedRecord } from '../lists/editedRecord'
import { useFillerPicker } from '../lists/pickPeople'
import type { Sheet, SheetKind } from './sheetKind'

export function useSheetEditor<Whole extends Sheet>(kind: SheetKind<Whole>) {
  const screen = useScreen()
  const user = staffStore.userInfo!
  const { ID, record, loader, submit } = useEditedRecord(
    kind.blank({ UserID: user.UserID, UserName: user.UserName }),
    kind.load,
  )
  const pickFiller = useFillerPicker(({ UserID, UserName }) => Object.assign(record.value, { UserID, UserName }))

  const isFree = ref(true)
  const findTwin = latest(kind.twin.list)

  /** A sheet always goes to the user's own company, whichever is in view. */
  async function checkUnique() {
    const conditions = kind.twin.conditions(record.value)
    if (!conditions) return
    isFree.value = false
    const request = listRequest([...conditions, ...ofCompany(user)], { pageNo: 1, pageCount: 1 }, kind.twin.orderby)
    const twin = (await findTwin(request))?.[0]
    isFree.value = !twin || twin.ID === ID
    if (isFree.value || !screen.isTop()) return
    const question = `${kind.twin.words(record.value)}${kind.name}已存在，是否查看？`
    if (await dialog.confirm(question, { title: '提示', confirmText: '是', cancelText: '否' }))
      await replaceScreen(kind.detailPath, { ID: twin!.ID })
  }

  function save() {
    // An amount is tidied when its field is left, which a tap on a button does not do on every phone.
    if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur()
    return submit(kind.save)
  }

  const actions = computed(() => [{ text: '保存', disabled: !isFree.value, onClick: save }])
  return { sheet: record, isStored: !!ID, loader, pickFiller, checkUnique, actions }
}
