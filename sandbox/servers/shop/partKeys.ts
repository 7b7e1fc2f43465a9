import type { PartKey } from '../../../plugins/shared/ui/cells/partLine'
import { shopActions } from './server'

const PART_KEYS: PartKey[] = [
  { FieldName: 'PartName', FontWeight: true, FontLineBreak: true, RowNo: 1 },
  { FieldName: 'PartCode', Title: '编码：', BgColor: '#eef1f5', FontColor: '#566074', RowNo: 2 },
  { FieldName: 'PartBrand', BgColor: '#fef3e2', FontColor: '#b45309', RowNo: 3 },
]

shopActions({
  JC10024: () => PART_KEYS,
  // The workshop has photographed none of its parts.
  TY01006: () => [],
})
