/*
 * Asks before an editor with unsaved changes is left; while a save is under way, the question is
 * about interrupting that save, not about discarding.
 */
import { isSaving } from '../../helpers/draft'
import { useScreen } from '../../screens'
import { dialog } from '../dialog'

export const confirmDiscard = () =>
  dialog.confirm('修改尚未保存，确定要放弃吗？', { confirmText: '放弃', cancelText: '继续编辑', danger: true })

const confirmLeaving = () => dialog.confirm('正在保存，确定要离开此页吗？', { danger: true })

/** An editor asks before it is left with unsaved changes. */
export const guardUnsaved = (isChanged: () => boolean) =>
  useScreen().guardLeaving(() => !isChanged() || (isSaving() ? confirmLeaving() : confirmDiscard()))
