import { orCancelled } from '@shared/host/hostBridge'
import { nativeBridge } from '@shared/host/nativeBridge'
import { uploadSignature } from '@shared/server/pictureServers'
import { type PictureGroup, serviceBillApi } from '../serviceBillApi'

type ImageType = '结算签名' | '接待签名'
type Save = (signature: PictureGroup) => Promise<unknown>

/** Files a drawn signature with the bill. Resolves with its path, or with nothing. */
export async function fileSignature(
  billID: string,
  imageType: ImageType,
  drawn: string,
  save: Save = serviceBillApi.saveCompleteImg,
) {
  const CarImage = await uploadSignature(drawn)
  if (CarImage) await save({ billID, imageType, detail: [{ RowNO: 1, CarImage }] })
  return CarImage
}

/** Lets the customer sign on the host's pad, and files that. */
export async function signBill(billID: string, imageType: ImageType, save?: Save) {
  const drawn = await orCancelled(nativeBridge.UserSignature())
  return drawn ? fileSignature(billID, imageType, drawn, save) : undefined
}
