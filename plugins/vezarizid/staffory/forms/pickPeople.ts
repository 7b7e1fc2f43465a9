import { coreScreens } from '@staff/core/routes'
import { onPicked, openScreen } from '@shared/screens'
import type { PickedUser } from '@shared/ui/pickers/userPicker'

function useStaffPicker<Picked>(paramName: string, mode: object, take: (picked: Picked) => unknown) {
  onPicked(paramName, take)
  return () => openScreen(coreScreens.operatorindex, { isSelector: true, extra: '', paramName, ...mode })
}

// Each gives the function that opens the picker.
export const usePersonPicker = (take: (person: PickedUser) => unknown) => useStaffPicker('person', {}, take)
export const usePeoplePicker = (take: (people: PickedUser[]) => unknown) =>
  useStaffPicker('multiPerson', { multi: true }, take)
/** Of those whom the user may report for. */
export const useFillerPicker = (take: (person: PickedUser) => unknown) =>
  useStaffPicker('UserName', { isSetReport: true }, take)
