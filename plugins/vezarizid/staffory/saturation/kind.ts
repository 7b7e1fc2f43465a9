/*
 * Tells the shared sheet screens how to handle a saturation analysis: where it is edited and
 * shown, how a blank one looks, how it is loaded, saved and removed, and how to find another sheet
 * of the same person and month.
 */
import { currDate, dayOf } from '@shared/helpers/date'
import { monthOf } from '../core/formats'
import { transferCondition } from '../core/server/listRequest'
import { reportActions } from '../daily/dailyReportApi'
import type { SheetKind } from '../sheets/sheetKind'
import { saturationScreens } from './routes'
import { baseData, outgoing, type SaturationSheet } from './saturation'

export const api = reportActions<SaturationSheet>()

export const saturationKind: SheetKind<SaturationSheet> = {
  name: '项目饱和度分析',
  editor: saturationScreens.saturationEditor,
  detail: saturationScreens.saturationDetail,
  // The filler is at first both the person the sheet is about and the one who applies, and the
  // month is the current one. `baseData` builds new rows on each call, so two blank sheets never
  // share them.
  blank: (filler) => ({
    ...filler,
    ApplyID: filler.UserID,
    ApplyUser: filler.UserName,
    DailyDate: monthOf(currDate()),
    Num: '',
    Money: '',
    details: baseData(),
  }),
  async load(nameOrID) {
    const sheet = await api.GetCheckDailyDetailByID({ nameOrID })
    // The ID that was asked for is put into the sheet, and missing details become an empty list,
    // since `outgoing` maps over them.
    return { ...sheet, ID: nameOrID, DailyDate: dayOf(sheet.DailyDate), details: sheet.details ?? [] }
  },
  // `outgoing` turns empty figures into 0 and copies the person and the month into each row.
  save: (sheet) => api.AddDailyReport(outgoing(sheet)),
  remove: api.DeleteDailyDetailApply,
  twin: {
    list: api.GetAllDailyReportList,
    orderby: 'dailyDate desc',
    // Without a person or a month there is nothing to search for, hence no conditions at all
    // rather than a search by one of them.
    conditions: ({ UserID, DailyDate }) =>
      UserID && DailyDate
        ? [transferCondition('UserID', '=', UserID), transferCondition('DailyDate', '=', DailyDate)]
        : undefined,
    words: ({ UserName, DailyDate }) => `${UserName}的${DailyDate}`,
  },
}
