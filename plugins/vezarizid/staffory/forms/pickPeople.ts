import { type Screen, usePicker } from '@shared/screens'
import { coreScreens } from '@staff/core/routes'
import type { PickedUser } from '../core/records'

function useStaffPicker<Picked>(paramName: string, mode: object, take: (picked: Picked) => unknown) {
  const pick = usePicker()
  // Whether it hands back one person or several depends on `mode`.
  const screen: Screen<object, { item: unknown }> = coreScreens.operatorindex
  return () => pick(screen, { isSelector: true, extra: '', paramName, ...mode }, (picked) => take(picked as Picked))
}

// Each gives a function that opens the picker.
export const usePersonPicker = (take: (person: PickedUser) => unknown) => useStaffPicker('person', {}, take)
export const usePeoplePicker = (take: (people: PickedUser[]) => unknown) =>
  useStaffPicker('multiPerson', { multi: true }, take)
/** Lists only the people whom the user may report for. */
export const useFillerPicker = (take: (person: PickedUser) => unknown) =>
  useStaffPicker('UserName', { isSetReport: true }, take)
