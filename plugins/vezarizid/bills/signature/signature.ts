import { nativeBridge } from '@shared/host/nativeBridge'
import { uploadSignature } from '@shared/server/pictureServers'
import { showPopup } from '@shared/ui/frame/showPopup'
import { serviceBillApi, type PictureGroup } from '@shop/service/serviceBillApi'
import OtSignImg from './OtSignImg.vue'

/** Lets the customer sign on the host's pad, and files that with the bill. Resolves with its path, or with nothing. */
export async function signBill(
  billID: string,
  imageType: '结算签名' | '接待签名',
  save: (signature: PictureGroup) => Promise<unknown> = serviceBillApi.saveCompleteImg,
) {
  const drawn = await nativeBridge.UserSignature()
  const CarImage = drawn && (await uploadSignature(drawn))
  if (!CarImage) return
  await save({ billID, imageType, detail: [{ RowNO: 1, CarImage }] })
  return CarImage
}

export const showSignature = (imgUrl: string, onSign: () => unknown, title?: string) =>
  showPopup(OtSignImg, { imgUrl, title, onSign })
