import { pickerScreen } from '@shared/ui/pickers/picker'
import CheckPicker from '@shop/ui/pickers/CheckPicker.vue'
import { companyApi, type CompanyRow } from '@shop/ui/pickers/pickerApi'
import type { CheckTable } from '@shop/ui/pickers/tables'

/** Picks from all companies of the chain. A `num` other than 0 allows one check only. */
export default pickerScreen<{ num: number | string }>(CheckPicker, ({ num }): CheckTable<CompanyRow> => ({
  title: '组织机构选择器',
  placeholder: '公司名称',
  load: async () => (await companyApi.getRightCompanyList({})).rows,
  label: ({ EntName }) => EntName,
  searched: ({ EntName }) => [EntName],
  atMostOne: !!Number(num),
  handsBack: true,
  unanswered: { company: [] },
  answer: (company) => ({ company }),
}))
