import type { ServicePicture } from '../records'
import { serviceBillApi } from '../serviceBillApi'

/** Stores a group by itself, also an empty one. Only the repair pictures go as whole rows. */
export function savePictures(billID: string, rows: ServicePicture[], imageType?: '维修图片' | '完工图片') {
  const detail = rows.map((row, index) => ({
    ...(imageType === '维修图片' && row),
    CarImage: row.CarImage,
    RowNo: index + 1,
  }))
  return serviceBillApi.saveCompleteImg({ billID, imageType, detail })
}
