/*
 * Keeps the values of the advanced car query and turns them into conditions for the server. The
 * operator table decides both which fields are compared and in what order; other fields of the
 * condition are there for display.
 */
import { blanks } from '@shared/helpers/records'
import { where, type Operator } from '@shared/server/listQuery'

/** How each field of the advanced query is compared. */
const OPERATORS = {
  Disabled: '=',
  EntInnerCode: '=',
  CarCode: '%_%',
  VIN: '%_%',
  Type: '%_%',
  Brand: '%_%',
  Color: '%_%',
  CarLevel: '=',
  ManHourKind: '=',
  EngineOilLevel: '=',
  OilType: '=',
  Volume: '%_%',
  NatureOfUse: '=',
  ClientCode: '%_%',
  ClientName: '%_%',
  TypeInnerCode: '_%',
  ClientLinkMan: '%_%',
  ClientMobile: '%_%',
  ClientTel: '%_%',
  EmpID: '=',
  ForceInsuranceCom: '%_%',
  BusiInsuranceCom: '%_%',
  DriverName: '%_%',
  DriverMobile: '%_%',
} satisfies Record<string, Operator>

const COMPARED = Object.keys(OPERATORS) as (keyof typeof OPERATORS)[]

/**
 * `Disabled` must follow the spread, or the blank would win. An untouched query therefore still
 * sends one condition, `Disabled` = '0'.
 */
export const initialCondition = () => ({
  ...blanks(...COMPARED, 'EntName', 'ManHourKindName', 'NatureOfUseTxt', 'TypeName', 'EmpName'),
  Disabled: '0',
  DisabledName: '启用',
})

export type CarCondition = ReturnType<typeof initialCondition>

/**
 * A field of mere spaces is left out, and ' 1.6 ' is sent as '1.6'.
 */
export const conditionsOf = (con: CarCondition) =>
  COMPARED.filter((field) => con[field].trim()).map((field) => where(field, OPERATORS[field], con[field].trim()))
