/*
 * Keeps the steward's remarks and pins on car owners in `gvBaseData`, where screens can read them
 * without waiting. `loadLabels` renews the rows of given accounts from the server, while the
 * setters send one change and then enter it themselves. The steward's profile must be set before
 * anything here asks the server.
 */
import { isOn } from '../helpers/records'
import { reportUnexpected } from '../server/failure'
import { gvBaseData } from '../store/gvBaseData'
import { steward } from './profile'
import { LabelKind, type OwnerLabel } from './records'

const known = () => gvBaseData.renzheng_list.list ?? []

/**
 * `type` may arrive as text, hence the `Number`.
 */
const isOf = (carOwnerId: string, kind: number) => (label: OwnerLabel) =>
  label.carOwnerId === carOwnerId && Number(label.type) === kind

/** The name that the steward has given a car owner. */
export const remarkOn = (account: string, labels = known()) => labels.find(isOf(account, LabelKind.remark))?.remarks
export const isPinned = (account: string) =>
  known()
    .filter(isOf(account, LabelKind.pin))
    .some(({ stickFlag }) => isOn(stickFlag))

export const labelsOf = (accounts: string[]) =>
  steward.api.getMyCarOwnerLabelList({ ...steward.key(), carOwnerId: accounts.join(',') })

/**
 * Stores a new list: rows that `isOld` picks go, the others stay, and `labels` join at the end.
 */
function replace(isOld: (label: OwnerLabel) => boolean, labels: OwnerLabel[]) {
  gvBaseData.MUTATION_RenZheng_List({ list: [...known().filter((label) => !isOld(label)), ...labels] })
}

/** Renews what the session list knows of these accounts. */
export const loadLabels = (accounts: string[]) =>
  labelsOf(accounts).then(
    (labels) => replace(({ carOwnerId }) => accounts.includes(carOwnerId), labels),
    reportUnexpected,
  )

/**
 * The list changes only after the server has answered, so a failed request leaves the old pin and
 * rejects to the caller.
 */
export async function setPinned(carOwnerId: string, pinned: boolean) {
  const pin = { carOwnerId, stickFlag: Number(pinned) }
  await steward.api.setMyCarOwnerStick({ ...steward.key(), ...pin })
  replace(isOf(carOwnerId, LabelKind.pin), [{ ...pin, type: LabelKind.pin }])
}

export async function setRemark(carOwnerId: string, remarks: string) {
  await steward.api.setMyCarOwnerRemark({ ...steward.key(), carOwnerId, remarks })
  // The old remark has to go, since `remarkOn` takes the first match and would keep showing it.
  // Pins and labels of the same car owner stay.
  replace(isOf(carOwnerId, LabelKind.remark), [{ carOwnerId, remarks, type: LabelKind.remark }])
}
