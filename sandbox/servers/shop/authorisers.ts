// Who may grant discounts below an operator's own limit. They confirm one with their login password.
import { refuse } from '../../core/http'
import { listPage } from '../../core/listQuery'
import { people } from './people'
import { shopActions } from './server'

/** The lowest factors, by role. */
const LIMITS: Record<string, { PartAgio: number; ItemAgio: number }> = {
  店长: { PartAgio: 0.5, ItemAgio: 0.3 },
  财务: { PartAgio: 0.7, ItemAgio: 0.6 },
}

export const authorisers = () => people.filter(({ role }) => role in LIMITS)

shopActions({
  JC09007: (query) =>
    listPage(
      authorisers().map(({ EmpID, EmpName, EntInnerCode, role }) => ({
        EmpID,
        EmpName,
        EntInnerCode,
        ...LIMITS[role],
      })),
      query,
    ),

  JC09041({ EmpID, Password }, { person }) {
    const authoriser = authorisers().find((one) => one.EmpID === EmpID && one.EntInnerCode === person.EntInnerCode)
    if (!authoriser || authoriser.password !== Password) refuse('授权密码不正确')
  },
})
