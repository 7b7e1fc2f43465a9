import type { Item, Part } from '@shop/pricing/records'
import type { CardPackage } from '../records'

/** Items and goods that are sold together at one price. */
export interface PackageHead {
  ID: string
  PackageCode: string
  PackageName: string
  PackageMoney: number
  PackageOldMoney: number
  /** How long it is valid, as a text. */
  ValidInfo?: string
  BeginTime?: string
  EndTime?: string
}

export interface ServicePackage extends PackageHead {
  Items?: Partial<Item>[]
  Parts?: (Partial<Part> & { Unit1?: string })[]
}

/** A package on one of the customers' cards. */
export interface HeldPackage extends CardPackage {
  CardID: string
  CardCode: string
  UsedAmount: number
}

type Uses = 'Amount' | 'UsedAmount' | 'StartDate' | 'EndDate' | 'CardID' | 'CardCode' | 'FlagNoLimit'

/** What the detail of a held package gets from the list. The misspelt key is the one that all screens use. */
export type CardMealInfo = Pick<HeldPackage, Uses> & { CardPackgeID: string }
