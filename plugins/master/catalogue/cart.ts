import { backTo } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import { gvBaseData } from '../core/gvBaseData'
import { sourcingScreens } from '../sourcing/routes'
import type { EpcCartLine } from './records'

export const cartLine = (partName: string, more?: Partial<EpcCartLine>): EpcCartLine => ({
  showContent: false,
  partName,
  partCode: '',
  partCodeTmp: '',
  expectType: gvBaseData.expectKind,
  partRemark: '',
  num: 1,
  urls: [],
  ...more,
})

export const addToCart = (lines: EpcCartLine[]) => gvBaseData.MUTATION_EPC_Select([...gvBaseData.EPC_list, ...lines])

/** A name that is in the cart already, without a number, counts up. */
export function addName(name: string) {
  const twin = gvBaseData.EPC_list.find(({ partCode, partName }) => !partCode && partName === name)
  if (twin) twin.num++
  else addToCart([cartLine(name)])
  toast.info('添加购物车成功')
}

/** The inquiry takes the cart over when it is shown again. */
export const backToInquiry = () =>
  gvBaseData.EPC_list.length ? backTo(sourcingScreens.inquiryEditor) : toast.info('请选择需要询价的配件')
