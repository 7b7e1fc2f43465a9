/*
 * Runs the editor of any kind of sheet: it starts from a blank one in the user's name, loads a
 * stored one through the kind, and looks for a twin that already covers the same day or month.
 * `checkUnique` sets `isFree`, which in turn enables the save button.
 */
import { latest } from '@shared/helpers/async'
import { put } from '@shared/helpers/records'
import { Overtaken } from '@shared/server/failure'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { computed, ref } from 'vue'
import { staffStore } from '../core/staffStore'
import { useEditedRecord } from '../forms/editedRecord'
import { useFillerPicker } from '../forms/pickPeople'
import { offerTwin, twinRequest } from '../forms/twins'
import { ofCompany } from '../lists/conditions'
import type { Sheet, SheetKind } from './sheetKind'

/** `remind` marks what is missing. What may be saved is the server's to say. */
export function useSheetEditor<Whole extends Sheet>(kind: SheetKind<Whole>, remind?: () => unknown) {
  // The user must be known before an editor is set up; the `!` does not check it.
  const user = staffStore.userInfo!
  const blank = kind.blank({ UserID: user.UserID, UserName: user.UserName })
  const { ID, record, loader, submit } = useEditedRecord(blank, kind.load)
  const isFree = ref(true)
  const findTwin = latest(kind.twin.list)

  /** A sheet always goes to the user's own company, whichever is in view. */
  async function checkUnique() {
    const conditions = kind.twin.conditions(record.value)
    if (!conditions) return
    const request = twinRequest([...conditions, ...ofCompany(user)], kind.twin.orderby)
    const [twin] = await findTwin(request).catch((failure) => {
      // An overtaken check leaves `isFree` to the later one. After any other failure it is unknown
      // whether a twin exists, so saving stays blocked until a check succeeds.
      if (!(failure instanceof Overtaken)) isFree.value = false
      throw failure
    })
    isFree.value = !twin
    if (twin) await offerTwin(kind.detail, twin.ID, `${kind.twin.words(record.value)}${kind.name}已存在，是否查看？`)
  }

  const pickFiller = useFillerPicker(({ UserID, UserName }) => put<Sheet>(record.value, { UserID, UserName }))
  const actions = computed<BarAction[]>(() => [
    {
      text: '保存',
      type: isFree.value ? 'primary' : 'default',
      disabled: !isFree.value,
      onClick() {
        // The reminder does not hold back the save: its result is ignored.
        remind?.()
        return submit(kind.save)
      },
    },
  ])
  return { sheet: record, isStored: !!ID, loader, pickFiller, checkUnique, actions }
}
