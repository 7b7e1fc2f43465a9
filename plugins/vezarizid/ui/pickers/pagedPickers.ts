/*
 * Defines the pickers of people, fees and companies whose lists come in pages. Each turns the
 * opener's query into a table for the paged picker: how rows are loaded and searched, how one
 * looks, whether several may be checked, and what goes back. `multi` names the field that
 * identifies a checked row; where it is false or absent, one row is chosen. What several pickers
 * have in common sits in small helpers that are spread into their tables.
 */
import { where } from '@shared/server/listQuery'
import { billOptionApi, type OtherFee, userInfoApi } from '@shared/server/shopApi'
import { employer, ownCompany } from '@shared/session/operator'
import type { Employee } from '@shared/session/records'
import { moneyText } from '@shared/ui/figures/money'
import { type PickerQuery, pickerScreen } from '@shared/ui/pickers/picker'
import PagedPicker from './PagedPicker.vue'
import { type ChosenCompany, companyApi, type CompanyRow, type TeamWorker, teamWorkerApi } from './pickerApi'
import type { PagedTable } from './tables'

/**
 * `isRadio` and `hideNum` act on the worker picker, `showAll` and `hideBtm` on the company picker,
 * and `BillType` on the fee picker.
 */
export interface PagedQuery extends PickerQuery {
  isRadio?: boolean
  hideNum?: boolean
  hideBtm?: boolean
  showAll?: boolean
  BillType?: string | number
}

const pagedPicker = <Row>(tableFor: (query: PagedQuery) => PagedTable<Row>) => pickerScreen(PagedPicker, tableFor)

/** These hand back a list under `item`, also of one row and of none. */
const listAnswer = ({ isSelector }: PagedQuery) => ({
  handsBack: !!isSelector,
  unanswered: { item: [] },
  answer: (item: unknown[]) => ({ item }),
})

const unordered = { orderby: '' }
const staffSearch = { search: ['EmpName'], order: 'search', placeholder: '人员名称/人员编码', query: unordered }
/**
 * Under this tag one person is chosen without a confirmation, yet the opener still gets a list, as
 * in `item: [liu]`.
 */
const wantsMainRepairer = ({ paramName }: PagedQuery) => paramName === 'sel_mainrepaorer'

export const applicantPicker = pagedPicker<Employee>(({ EntInnerCode }) => ({
  title: '选择人员',
  list: {
    // The undefined has to follow the spread, or the query's own page number would win.
    load: (query) => userInfoApi.getApplicantList({ ...query, pageNumber: undefined }),
    search: ['EmpName', 'EmpSpell'],
    order: 'search',
    placeholder: '人员名称',
    conditions: [where('EntInnerCode', ':', EntInnerCode || ownCompany()), where('Disabled', ':', 0, 'int')],
    query: unordered,
    pageSize: 20,
  },
  row: (row) => ({ title: row.EmpName, note: row.DeptName }),
  handsBack: true,
  // Gives the row itself, not a list as the pickers with `listAnswer` do. There is no `unanswered`
  // value, so leaving without a choice hands back nothing.
  answer: ([item]) => ({ item }),
}))

export const staffPicker = pagedPicker<Employee>((query) => {
  // Without an employer the company condition is left out altogether, rather than sent with an
  // empty value.
  const company = employer()
  return {
    title: '选择人员',
    list: {
      ...staffSearch,
      load: userInfoApi.getApplicantList,
      conditions: [...(company ? [where('EntInnerCode', '=', company)] : []), where('Disabled', '=', 0, 'int')],
    },
    row: (row) => ({ title: row.EmpName, brief: row.GroupName }),
    multi: !wantsMainRepairer(query) && 'ID',
    ...listAnswer(query),
  }
})

/**
 * The company is a condition only when the query names one; there is no fallback to the operator's
 * own as in the applicant picker.
 */
export const teamWorkerPicker = pagedPicker<TeamWorker>((query) => ({
  title: '班组人员',
  list: {
    ...staffSearch,
    load: teamWorkerApi.getWorkerList,
    conditions: [
      where('C.Disabled', ':', 0, 'int'),
      ...(query.EntInnerCode ? [where('EntInnerCode', '=', query.EntInnerCode, 'int')] : []),
    ],
  },
  // A row shows either the arrow or the number of dispatched jobs, and a missing number reads as
  // 0.
  row: (row) => ({
    title: row.EmpName,
    brief: row.GroupName,
    ...(query.hideNum ? { arrow: true } : { note: `已派工数：${row.Num ?? 0}` }),
  }),
  multi: !wantsMainRepairer(query) && !query.isRadio && 'EmpID',
  ...listAnswer(query),
}))

export const otherFeePicker = pagedPicker<OtherFee>((query) => ({
  title: '其他项目选择器',
  list: {
    load: billOptionApi.getOtherMoneyList,
    search: ['ItemName, ItemCode,ItemNameSpell'],
    placeholder: '项目编码/项目名称',
    query: { ...unordered, BillType: query.BillType },
  },
  row: (row) => ({ title: row.ItemName, brief: row.ItemCode, note: `¥${moneyText(row.TaxInMoney)}` }),
  multi: 'ItemID',
  ...listAnswer(query),
}))

/** `scope` selects among the operator's rights to query companies; without it all are listed. */
const companyList = (scope?: '0' | '1') => ({
  title: '公司信息',
  list: {
    load: companyApi.getRightCompanyList,
    search: ['EntCode, EntName, NameSimple, Linkman'],
    placeholder: '公司名称',
    conditions: scope && [where('_EntQryRight', '=', scope)],
  },
  row: (row: CompanyRow) => ({ title: row.EntName, brief: row.EntCode }),
})

/**
 * Gives a chosen row, no choice and the "all stores" shortcut the same shape. The row is spread
 * first, so that the two names set here win over fields of the same name.
 */
const chosen = (entInnerCode: string, entName: string, row?: CompanyRow) => ({
  data: { ...row, entInnerCode, entName } satisfies ChosenCompany,
})

/**
 * `showAll` lifts the limit by the operator's query right, and `hideBtm` takes away the shortcut
 * for all stores.
 */
export const companyPicker = pagedPicker<CompanyRow>(({ isSelector, showAll, hideBtm }) => ({
  ...companyList(showAll ? undefined : '0'),
  handsBack: !!isSelector,
  unanswered: chosen('', ''),
  answer: ([row]) => chosen(row!.InnerCode, row!.EntName, row),
  shortcut: hideBtm ? undefined : { text: '查询全部', answer: chosen('', '全部门店') },
}))

export const companiesPicker = pagedPicker<CompanyRow>(() => ({
  ...companyList('1'),
  multi: 'InnerCode',
  handsBack: true,
  // This fixed tag replaces the one in the opener's query, so openers must look for "selCompany"
  // whatever they sent.
  answer: (data) => ({ data, paramName: 'selCompany' }),
}))
