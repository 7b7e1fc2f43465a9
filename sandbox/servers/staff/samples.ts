import { daysAgo } from '../../core/time'

/** Half a year, today first. */
export const sampleDays = () => Array.from({ length: 186 }, (_day, back) => daysAgo(back))

/** A fixed number from 0 to 1 that looks like chance. */
export const scatter = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43758.5453) % 1

/** Each kind of work: its usual price and margin, how often it is done in a day, and how high its target is set. */
export const USUAL_WORK = [
  { type: '业务', items: ['保养', '机修', '钣喷'], price: 260, margin: 0.55, perDay: 2, ambition: 1.05 },
  { type: '产品', items: ['机油', '轮胎', '电瓶'], price: 320, margin: 0.3, perDay: 0.8, ambition: 1.3 },
  { type: '卡券', items: ['洗车卡', '保养卡'], price: 300, margin: 0.6, perDay: 0.3, ambition: 0.7 },
  { type: '销售', items: ['精品', '保险'], price: 220, margin: 0.4, perDay: 0.5, ambition: 1.7 },
]
