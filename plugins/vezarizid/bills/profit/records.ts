/** What one group of a bill's lines earns. */
export interface ProfitRow {
  Category: string
  TaxInMoney: number
  CostMoney: number
  Gain: number
  GainRate?: string
}
