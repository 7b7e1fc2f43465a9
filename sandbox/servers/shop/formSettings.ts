import type { FieldSetting } from '../../../plugins/shared/ui/form/fields'
import { HEAD_OFFICE } from './people'
import { BareReply, shopActions } from './server'

/** The head office keeps the default tables. Its branches want the name first and a source on every customer. */
const BRANCH_TABLES: Record<string, FieldSetting[]> = {
  'systemSet/customer/client-edit.json': [
    { field: 'ClientName', name: '客户名称', order: 1 },
    { field: 'TypeName', name: '所属类别', order: 2 },
    { field: 'ClientCode', name: '客户编码', order: 3 },
    { field: 'ClientSource', name: '客户来源', order: 4, require: true },
    { field: 'RecommendNo', name: '推荐号', show: false, display: false },
  ],
}

shopActions({
  YY05009({ FileName, Path }, { person }) {
    const table = person.EntInnerCode !== HEAD_OFFICE.EntInnerCode && BRANCH_TABLES[`${Path}/${FileName}`]
    return table || new BareReply({})
  },
})
