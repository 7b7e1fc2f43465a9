import { decodeHtml } from '@shared/helpers/html'
import { put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import { type FormField, typed } from '@shared/ui/form/fields'
import { shown } from '@shop/bills/headFields'
import { settingScreens } from '@shop/core/settings/routes'
import { tapped } from '@shop/lines/frame/fields'
import { useCataloguePickers } from '@shop/parts/pickers'
import OtComboInput from '@shop/ui/choosers/OtComboInput.vue'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import PictureGroup from '@shop/ui/pictures/PictureGroup.vue'
import { needsRepair, picturesOf, setPictures } from '../findings'
import type { ExamLine } from '../records'
import WarnDateRow from './WarnDateRow.vue'

/** The rows of a check item's popup, which work on a copy of its line. */
export function useLineFields(onDrop: (copy: ExamLine, path: string) => unknown): FormField<ExamLine>[] {
  const pick = usePicker()
  const { pickItems, pickParts } = useCataloguePickers()

  const editReport = (copy: ExamLine) =>
    pick(settingScreens.complexEditor, { paramName: 'editor', title: '体检报告', content: copy.Remark }, (html) => {
      copy.Remark = html
    })
  const chooseItem = (copy: ExamLine) =>
    pickItems({ paramName: 'examination_select_item' }, ([item]) =>
      put(copy, { ItemID: item!.ItemID, ItemCode: item!.ItemCode, ItemName: item!.ItemName }),
    )
  const choosePart = (copy: ExamLine) =>
    pickParts({ paramName: 'examination_select_part' }, ([part]) =>
      put(copy, { PartID: part!.PartID, PartCode: part!.PartCode, PartName: part!.PartName }),
    )

  return [
    shown('ExamTypeName', '检测分类'),
    shown('Score', '体检分数'),
    { field: 'WarnDate', label: '下次提醒', control: WarnDateRow },
    typed('TXTRemark', '检测描述', {
      control: OtComboInput,
      props: () => ({ popupTitle: '检测描述', describe: '请选择检测描述', options: codedOptions('ExamDescription') }),
    }),
    tapped('Remark', '体检报告', editReport, {
      placeholder: '点击编辑体检报告',
      text: ({ Remark }) => decodeHtml(Remark ?? '').slice(0, 30),
    }),
    { field: 'FlagService', label: '是否需要维修', control: 'switch', when: ({ ExamResult }) => Number(ExamResult) },
    tapped('ItemName', '项目名称', chooseItem, { when: needsRepair }),
    tapped('PartName', '配件名称', choosePart, { when: needsRepair }),
    {
      field: 'ExamDImg1',
      label: '体检图片',
      control: PictureGroup,
      props: (copy) => ({
        paths: picturesOf(copy),
        most: 2,
        addText: '上传图片',
        menuTitle: '选择图片',
        onAdd: (paths: string[]) => setPictures(copy, [...picturesOf(copy), ...paths]),
        onDrop: (path: string) => onDrop(copy, path),
      }),
    },
  ]
}
