import type { BillHead, BillRecord } from '@shop/bills/records'

/** As the money inputs give it, or as a number. */
export type Amount = number | string

/** The commercial insurance, and the compulsory one. */
export type Cover = 'SY' | 'JQ'

/** `EntInnerCode` holds the insurer's partner id. */
type CoverTexts =
  `${Cover}${'EntInnerCode' | 'EntCode' | 'EntName' | 'StartTime' | 'EndTime' | 'BillNo' | 'SettleName' | 'CashBankCode'}`
type CoverAmounts = `${Cover}${'RebateRate' | 'Money' | 'ReturnMoney' | 'ShouldMoney' | 'ThisRecvMoney'}`

// prettier-ignore
type Texts =
  | 'SelfNo' | 'BillDate' | 'BillRemark' | 'EntInnerCode' | 'EntName' | 'OperatorName' | 'PersonID' | 'PersonName'
  | 'ClientID' | 'ClientName' | 'ClientLinkMan' | 'ClientMobile' | 'InvoiceType' | 'SendMobile'
  | 'CarID' | 'CarCode' | 'CarVIN' | 'CarType' | 'CarBrand' | 'CarEngineerNo'
  | 'Beneficiary' | 'BeneficiaryIDNo' | 'RefereeID' | 'RefereeName' | 'SettleName' | 'CashBankCode' | PictureField

// prettier-ignore
type Amounts =
  | 'CommissionMoney' | 'JQKouTaxRatio' | 'VVTax' | 'SettleJQMoney' | 'BillMoneySum' | 'BillCheapMoney' | 'ShouldMoney'
  | 'ThisRecvMoney' | 'CostMoneySum' | 'CoverageMoneySum' | 'ItemCostSum' | 'ItemMoneySum'

type PictureField = 'PositiveIDCard' | 'ReverseIDCard' | 'Image3' | 'Image4'

export interface InsuranceHead
  extends BillHead, Record<Texts | CoverTexts, string>, Record<Amounts | CoverAmounts, Amount> {
  BillType: number
  /** 1 新车保险, 0 在档续保. */
  FlagNew: number
  /** 1: the rebates are taken off what the insurers are paid. */
  FlagOffset: number
  FlagUnSettle?: number
}

/** One kind of commercial insurance. Its rates are fractions. */
export interface InsuranceLine extends Record<
  'CoverageMoney' | 'PremiumMoney' | 'SYRebateRate' | 'SYKouTaxRatio' | 'SYReturnMoney' | 'ItemCost' | 'ItemMoney',
  Amount
> {
  BillID?: string
  ItemCode: string
  ItemName: string
  ItemRemark: string
}

export interface InsuranceBill extends BillRecord<InsuranceHead> {
  details: InsuranceLine[]
}

/** Something that the shop handles on a customer's behalf. */
export interface AgencyItem {
  ID: string
  ItemCode: string
  ItemName: string
  ItemNameSpell?: string
  ItemKind: string
  ItemMoney: Amount
  Remark: string
  EntInnerCode?: string
  Disabled?: number
}

export interface WarrantyPackage {
  id: string
  packageName: string
  repairDepotMoney: Amount
  remark?: string
  number: number
  checked?: boolean
  showDetail?: boolean
  packageId?: string
}

export type ProofField =
  'idCard' | 'idCardFrontPath' | 'idCardBackPath' | 'vinNo' | 'vinNoPath' | 'carMile' | 'carMilePath'

// prettier-ignore
type WarrantyTexts =
  | 'id' | 'billNo' | 'carCode' | 'carId' | 'carOwnerName' | 'telephone' | 'carType' | 'maintainMile' | 'maintainDate'
  | 'lubeBrand' | 'lubeType' | 'lubeUsage' | 'apiGrade' | 'saeGrade' | 'saleMan' | 'saleId'
  | 'clientId' | 'companyInnerCode' | 'pentid' | 'companyCode' | ProofField

/** A maintenance warranty, which lives on the maker's cloud service. */
export interface Warranty extends Record<WarrantyTexts, string> {
  bxBillPackageList: WarrantyPackage[]
  // Given by the cloud service.
  payState?: number
  payMoney?: Amount
  createDate?: string
}
