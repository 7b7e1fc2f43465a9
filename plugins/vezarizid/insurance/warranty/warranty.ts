import { formatDate } from '@shared/helpers/date'
import { blanks, sameId } from '@shared/helpers/records'
import { replaceScreen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import type { ProofField, Warranty, WarrantyPackage } from '../records'
import { insuranceScreens } from '../routes'
import { warrantyApi } from '../warrantyApi'

export const PAY_STATES = ['未付款', '已付款', '已出单']

interface Proof {
  title: string
  label: string
  field: ProofField
  placeholder: string
  /** Captions by field. */
  photos: Partial<Record<Extract<ProofField, `${string}Path`>, string>>
  noPhoto: string
}

/** A number that the owner shows, with its photos. */
export const PROOFS: Record<'idcard' | 'vin' | 'mile', Proof> = {
  idcard: {
    title: '身份证信息',
    label: '身份证号',
    field: 'idCard',
    placeholder: '请输入身份证号',
    photos: { idCardFrontPath: '请上传身份证正面清晰照片', idCardBackPath: '请上传身份证背面清晰照片' },
    noPhoto: '请上传身份证照片',
  },
  vin: {
    title: '车架号信息',
    label: '车架号',
    field: 'vinNo',
    placeholder: '请输入或扫描车架号(VIN)',
    photos: { vinNoPath: '请上传车辆铭牌清晰照片' },
    noPhoto: '请上传车辆铭牌照片',
  },
  mile: {
    title: '行驶里程信息',
    label: '行驶里程',
    field: 'carMile',
    placeholder: '请输入行驶里程',
    photos: { carMilePath: '请上传行驶里程清晰照片' },
    noPhoto: '请上传行驶里程照片',
  },
}

export type ProofName = keyof typeof PROOFS
export type Proofs = Record<ProofField, string>

export const photoFields = ({ photos }: Proof) => Object.keys(photos) as ProofField[]
export const proofFields = (proof: Proof) => [proof.field, ...photoFields(proof)]
export const isComplete = (proof: Proof, record: Proofs) => proofFields(proof).every((field) => record[field])

export function newWarranty(): Warranty {
  const {
    OperatorName = '',
    OperatorID = '',
    PentID = '',
    EntCode = '',
    EntInnerCode = '',
  } = stored.loginMess.get() ?? {}
  return {
    ...blanks('id', 'billNo', 'carCode', 'carId', 'carOwnerName', 'telephone', 'carType', 'clientId', 'maintainMile'),
    ...blanks('lubeBrand', 'lubeType', 'lubeUsage', 'apiGrade', 'saeGrade'),
    ...blanks(...Object.values(PROOFS).flatMap(proofFields)),
    maintainDate: formatDate(),
    saleMan: OperatorName,
    saleId: OperatorID,
    pentid: PentID,
    companyCode: EntCode,
    companyInnerCode: EntInnerCode,
    bxBillPackageList: [],
  }
}

export async function loadWarranty(billNo: string): Promise<Warranty> {
  const bill = await warrantyApi.getBxBillByBillNo({ billNo })
  const maintainDate = bill.maintainDate?.includes('-') ? formatDate(bill.maintainDate) : bill.maintainDate
  return { ...bill, maintainDate }
}

/** For the editor and the cashier. The host may say "failed" of a payment that went through: the cloud decides. */
export async function loadUnpaid(billNo: string, isTop: () => boolean) {
  const bill = await loadWarranty(billNo)
  if (Number(bill.payState) && isTop()) await replaceScreen(insuranceScreens.warrantyDetail, { billNo })
  return bill
}

/** The packages on offer, with those of a bill chosen. */
export const offered = (packages: WarrantyPackage[], { bxBillPackageList }: Warranty) =>
  packages.map((one) => {
    const line = bxBillPackageList.find(({ packageId }) => sameId(packageId, one.id))
    return { ...one, checked: !!line, showDetail: false, number: line?.number ?? 1 }
  })

/** The first two packages exclude each other, and so do the next two. */
export function togglePackage(packages: WarrantyPackage[], place: number) {
  const [tapped, partner] = [packages[place]!, packages[[1, 0, 3, 2][place] ?? -1]]
  tapped.checked = !tapped.checked
  if (tapped.checked && partner) partner.checked = false
}
