import OtDate from '@shared/ui/dates/OtDate.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { customerScreens } from '@shop/customers/routes'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { Warranty } from '../records'

const car: FormField<Warranty> = picked(
  'carCode',
  '车牌号',
  {
    screen: customerScreens.carQuery,
    query: { paramName: 'ocSelectCar' },
    typable: true,
    take: (row) => ({
      carCode: row.CarCode,
      carId: row.CarID,
      carOwnerName: row.ClientName,
      telephone: row.ClientMobile,
      carType: row.Brand,
    }),
  },
  { onChange: (bill) => (bill.carId = '') },
)

const salesman: FormField<Warranty> = picked('saleMan', '业务员', {
  screen: pickerScreens.operatorPicker,
  query: { extra: '', paramName: 'personName' },
  take: ({ EmpName, EmpID }) => ({ saleMan: EmpName, saleId: EmpID }),
})

const rows: FormField<Warranty>[] = [
  car,
  typed('carOwnerName', '客户名称'),
  typed('telephone', '联系电话', { control: 'tel' }),
  typed('carType', '车辆型号'),
  typed('maintainMile', '本次保养里程', { control: 'number' }),
  { field: 'maintainDate', label: '本次保养时间', control: OtDate },
  typed('lubeBrand', '油品品牌'),
  typed('lubeType', '油品类型'),
  typed('lubeUsage', '本次换油量'),
  typed('apiGrade', 'API质量等级'),
  typed('saeGrade', 'SAE粘度等级'),
  salesman,
]

export const warrantyFields = rows.map((row) => ({ ...row, rules: { required: true } }))
