/*
 * Answers the shop's lookups for departments, workers, companies, work stations, sales areas,
 * other fees and regions. The fixed tables are built once on loading, while workers and
 * departments are worked out from the people on each request. The handlers mostly pass rows to the
 * shared list code and add a condition of their own where the answer depends on the caller. The
 * company list and the company tree share one prefix test for what the caller may see.
 */
import { useCascaderAreaData } from '@vant/area-data'
import type { TreeNode } from '../../../plugins/shared/ui/tree/tree'
import { listPage, matching } from '../../core/listQuery'
import { companies, employeeOf, people, type Person } from './people'
import { type Caller, shopActions } from './server'

const TEAMS = ['机修一组', '机修二组', '钣喷组', '美容组', '快修组']
const WORK_STATIONS = ['1号举升机', '2号举升机', '快修工位', '四轮定位', '钣喷房', '洗车位']

/**
 * Only people with a group count as workers. The group code is the place in TEAMS plus one, so
 * '钣喷组' gives '03'; a group missing from TEAMS would give '00'.
 */
const workers = () =>
  people
    .filter(({ GroupName }) => GroupName)
    .map((person, index) => ({
      ...employeeOf(person),
      GroupInnerCode: `0${TEAMS.indexOf(person.GroupName!) + 1}`,
      GroupPerfRate: 50,
      Num: (index + 2) % 4,
    }))

/** The companies' districts, in their order. */
const DISTRICTS = ['330108', '330106', '330109']

/**
 * Districts are matched by position, so DISTRICTS must keep the order of companies. The short name
 * is what follows the dot in the full name.
 */
const companyRows = companies.map(({ EntInnerCode, EntCode, EntName }, index) => ({
  InnerCode: EntInnerCode,
  EntCode,
  EntName,
  NameSimple: EntName.split('·')[1],
  EntProvince: '330000',
  EntCity: '330100',
  EntArea: DISTRICTS[index],
  MaincampBusiness: '保养,机修,钣喷',
}))

/** Operators see their own company and those below it. */
const isOpenTo = ({ person }: Caller, innerCode: string) => innerCode.startsWith(person.EntInnerCode)

/**
 * The first company becomes the root and the others its children. Closed companies stay in the
 * tree with auth 0: a caller from '001001' gets 1 on that branch only.
 */
function companyTree(caller: Caller) {
  const [head, ...branches] = companyRows.map(({ InnerCode, EntCode, EntName }) => ({
    id: InnerCode,
    text: `${EntCode}：${EntName}`,
    auth: Number(isOpenTo(caller, InnerCode)),
  }))
  return [{ ...head, children: branches }]
}

const area = (id: string, name: string, ...children: TreeNode[]): TreeNode => ({ id, text: `${id}:${name}`, children })

const SALES_AREAS = [
  area('01', '杭州', area('0101', '滨江区'), area('0102', '西湖区'), area('0103', '萧山区')),
  area('02', '绍兴', area('0201', '柯桥区')),
]

const OTHER_FEES = (
  [
    ['拖车费', 'TCF', 200, 150],
    ['外加工费', 'WJGF', 120, 80],
    ['辅料费', 'FLF', 30, 12],
    ['检测费', 'JCF', 80, 0],
    ['上门取送车', 'SMQSC', 60, 40],
    ['道路救援', 'DLJY', 150, 60],
    ['代办年检', 'DBNJ', 380, 300],
    ['废油处理费', 'FYCLF', 10, 5],
    ['代步车', 'DBC', 100, 50],
    ['配件运费', 'PJYF', 25, 25],
    ['停车保管费', 'TCBGF', 20, 0],
    ['加急费', 'JJF', 50, 0],
  ] as const
).map(([ItemName, ItemNameSpell, TaxInMoney, CostMoney], index) => ({
  ItemID: `fee-${index + 1}`,
  ItemCode: `QT${String(index + 1).padStart(3, '0')}`,
  ItemName,
  ItemNameSpell,
  TaxInMoney,
  CostMoney,
}))

const places = (options: ReturnType<typeof useCascaderAreaData> = []): TreeNode[] =>
  options.map(({ value, text, children }) => ({ id: value, text, children: places(children) }))

/**
 * The map keeps one entry for each department code. Sorting compares the pairs as text, so the
 * two-digit codes decide the order.
 */
const departmentsOf = (staff: Person[]) =>
  [...new Map(staff.map(({ DeptInnerCode, DeptName }) => [DeptInnerCode, DeptName]))]
    .sort()
    .map(([id, text]) => ({ id, text, DepartCode: `BM${id}`, DepartName: text, children: [] }))

shopActions({
  JC02004: (query, { person }) =>
    departmentsOf(
      matching(people, query, {
        // The value '0' lets everybody through; any other value keeps to the caller's own
        // department.
        _deptright: (other, ownOnly) => ownOnly === '0' || other.DeptInnerCode === person.DeptInnerCode,
      }),
    ),
  TY04007: (query) => listPage(workers(), query),
  // The condition ignores the value sent and goes by the caller's company alone.
  JC01008: (query, caller) => listPage(companyRows, query, { _EntQryRight: (row) => isOpenTo(caller, row.InnerCode) }),
  JC01013: (_data, caller) => companyTree(caller),
  FW02011: () => WORK_STATIONS.map((WorkStation) => ({ WorkStation })),
  JC01004: () => SALES_AREAS,
  TY04003: (query) => listPage(OTHER_FEES, query),
  TY03008: () => places(useCascaderAreaData()),
})
