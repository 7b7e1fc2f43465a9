// How check items get their states, and what follows from those.
import { isOn, put } from '@shared/helpers/records'
import { asFactor, figure, sumOf } from '@shop/pricing/rounding'
import type { CheckItem, ExamLine } from './records'

/** By `ExamResult`. The inspector reads the template's `label`, the customer the `name`. */
export const STATES = [
  { label: 'Normal', name: '正常', color: '#4ca368' },
  { label: 'Abnormal', name: '急需处理', color: '#d9031f' },
  { label: 'Urgent', name: '建议处理', color: '#ff4526' },
  { label: 'Postpone', name: '择期提醒', color: '#faa249' },
] as const

export const Result = { normal: 0, urgent: 1, advised: 2, postponed: 3 } as const

export const stateOf = ({ ExamResult }: Pick<ExamLine, 'ExamResult'>) => STATES[ExamResult] ?? STATES[Result.postponed]

export const newLine = (item: CheckItem): ExamLine => ({
  ...item,
  ExamID: item.ID,
  ExamResult: Result.normal,
  Score: item.NormalScore,
  TXTRemark: '',
  ExamDImg1: '',
  ExamDImg2: '',
  PartID: '',
})

export function setResult(line: ExamLine, ExamResult: number) {
  line.ExamResult = ExamResult
  line.Score = line[`${stateOf(line).label}Score`]
}

export const totalScore = (lines: ExamLine[]) => asFactor(sumOf(lines, (line) => line.Score))

/** The total as a share of what a faultless car gets; "--" where that is nothing. */
export function scoreText(lines: ExamLine[]) {
  const best = sumOf(lines, (line) => line.NormalScore)
  return best ? ((totalScore(lines) / best) * 100).toFixed(2) : '--'
}

export const countOf = (lines: ExamLine[], result: number) =>
  lines.filter(({ ExamResult }) => figure(ExamResult) === result).length

/** Lines of one category that follow each other. */
export function categoryRuns(lines: ExamLine[]) {
  const runs: ExamLine[][] = []
  for (const line of lines) {
    const last = runs[runs.length - 1]
    if (last && last[0]!.ExamTypeName === line.ExamTypeName) last.push(line)
    else runs.push([line])
  }
  return runs
}

export const needsRepair = ({ FlagService }: ExamLine) => isOn(FlagService)

export type RepairFindings = ReturnType<typeof repairLines>

/** The lines that a service bill takes over. Two check items that name the same part give two lines. */
export function repairLines(lines: ExamLine[]) {
  const toMend = lines.filter(needsRepair)
  return {
    itemList: toMend.flatMap(({ ItemID, ItemCode, ItemName }) =>
      ItemID ? { ItemID, ItemCode, ItemName, isCheck: true } : [],
    ),
    partList: toMend.flatMap(({ PartID, PartCode, PartName }) => (PartID ? { PartID, PartCode, PartName } : [])),
  }
}

export const picturesOf = ({ ExamDImg1, ExamDImg2 }: ExamLine) => [ExamDImg1, ExamDImg2].filter(Boolean)

export const setPictures = (line: ExamLine, [ExamDImg1 = '', ExamDImg2 = '']: string[]) =>
  put(line, { ExamDImg1, ExamDImg2 })

/** The picture's file will be deleted, so the line loses it too, even if the edited copy is dropped. */
export function dropPicture(line: ExamLine, copy: ExamLine, path: string) {
  setPictures(
    copy,
    picturesOf(copy).filter((held) => held !== path),
  )
  for (const slot of ['ExamDImg1', 'ExamDImg2'] as const) if (line[slot] === path) line[slot] = ''
}
