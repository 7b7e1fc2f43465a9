import type { CarInfo } from '@shared/customers/records'
import type { Employee } from '@shared/session/records'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { typed, type FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import type { Warranty } from '../records'

const car = picked<Warranty, CarInfo>('carCode', '车牌号', {
  path: '/CarQuery',
  query: { paramName: 'ocSelectCar' },
  typable: true,
  take: (row) => ({
    carCode: row.CarCode,
    carId: row.CarID,
    carOwnerName: row.ClientName,
    telephone: row.ClientMobile,
    carType: row.Brand,
  }),
})

const salesman = picked<Warranty, Employee>('saleMan', '业务员', {
  path: '/operatorindex',
  query: { extra: '', paramName: 'personName' },
  take: ({ EmpName, EmpID }) => ({ saleMan: EmpName, saleId: EmpID }),
})

const rows: FormField<Warranty>[] = [
  car,
  typed('carOwnerName', '客户名称'),
  typed('telephone', '联系电话', { control: 'tel' }),
  typed('carType', '车辆型号'),
  typed('maintainMile', '本次保养里程', { control: 'number' }),
  { field: 'maintainDate', label: '本次保养时间', control: OtDate, props: { fromValue: true } },
  typed('lubeBrand', '油品品牌'),
  typed('lubeType', '油品类型'),
  typed('lubeUsage', '本次换油量'),
  typed('apiGrade', 'API质量等级'),
  typed('saeGrade', 'SAE粘度等级'),
  salesman,
]

export const warrantyFields = rows.map((row) => ({ ...row, rules: { required: true } }))
