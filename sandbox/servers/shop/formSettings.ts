import type { FieldSetting } from '../../../plugins/shared/ui/form/fields'
import partnerTables from '../../../plugins/vezarizid/ui/fieldTables/partners'
import { HEAD_OFFICE } from './people'
import { BareReply, shopActions } from './server'

/** A table with a position for each field, of which some are changed. */
const changed = (table: FieldSetting[], changes: Record<string, Partial<FieldSetting>>) =>
  table.map((entry, place) => ({ ...entry, order: 10 + place, ...changes[entry.field ?? ''] }))

/** The head office keeps the default tables. Its branches want the name first and a source on every customer. */
const BRANCH_TABLES: Record<string, FieldSetting[]> = {
  'systemSet/customer/client-edit.json': changed(partnerTables['client-edit'], {
    ClientName: { order: 1 },
    TypeName: { order: 2 },
    ClientCode: { order: 3 },
    ClientSource: { order: 4, require: true },
    RecommendNo: { show: false, display: false },
  }),
}

shopActions({
  YY05009({ FileName, Path }, { person }) {
    const table = person.EntInnerCode !== HEAD_OFFICE.EntInnerCode && BRANCH_TABLES[`${Path}/${FileName}`]
    return table || new BareReply({})
  },
})
