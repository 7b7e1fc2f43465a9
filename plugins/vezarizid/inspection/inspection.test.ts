import { expect, test } from 'vitest'
import { monthAge } from './advice/usage'
import { newOrder } from './autoX3/autox3'
import { isSought } from './faults/faults'
import { categoryRuns, dropPicture, newLine, repairLines, scoreText, setResult } from './findings'
import type { CheckItem, ExamLine } from './records'

const SCORES = { NormalScore: '10', AbnormalScore: '0', UrgentScore: '5', PostponeScore: '12' }
const line = (more: Partial<ExamLine> = {}) => ({ ...newLine(SCORES as CheckItem), ...more })

test.each([
  [[0, 0], '100.00'],
  [[0, 1, 2], '50.00'],
  [[3], '120.00'],
  [[], '--'],
])('the states %j score %s per cent', (results, text) => {
  const lines = results.map(() => line())
  results.forEach((result, index) => setResult(lines[index]!, result))
  expect(scoreText(lines)).toBe(text)
})

test('only marked lines are repaired, and nothing is merged', () => {
  const lines = [
    line({ ExamResult: 1, FlagService: 1, ItemID: 'a', PartID: 'p' }),
    line({ ExamResult: 3, FlagService: 1, ItemID: 'a' }),
    line({ ExamResult: 2, FlagService: 1 }),
    line({ ExamResult: 1, ItemID: 'b', PartID: 'q' }),
  ]
  expect(repairLines(lines)).toMatchObject({
    itemList: [{ ItemID: 'a' }, { ItemID: 'a' }],
    partList: [{ PartID: 'p' }],
  })
})

test('a category is joined only where its lines follow each other', () => {
  const runs = categoryRuns([...'AABA'].map((ExamTypeName) => line({ ExamTypeName })))
  expect(runs.map(({ length }) => length)).toEqual([2, 1, 1])
})

test('deleted pictures leave the line, also when its copy is dropped', () => {
  const stored = line({ ExamDImg1: 'one', ExamDImg2: 'two' })
  const copy = { ...stored }
  dropPicture(stored, copy, 'one')
  expect([stored, copy]).toMatchObject([
    { ExamDImg1: '', ExamDImg2: 'two' },
    { ExamDImg1: 'two', ExamDImg2: '' },
  ])
  dropPicture(stored, copy, 'two')
  expect(stored.ExamDImg2).toBe('')
})

test.each([
  [{ system: '01' }, true],
  [{ system: '02' }, false],
  [{ description: 'P03' }, true],
  [{ description: 'p03' }, false],
  [{ system: '01', brand: '博世' }, false],
])('a fault of the system 0102 without a brand is sought by %j: %s', (filter, holds) => {
  const fault = { FailureTypeInnerCode: '0102', FailureCode: 'P0301' }
  expect(isSought(fault, { system: '', description: '', brand: '', ...filter })).toBe(holds)
})

test.each([
  ['2024-01-01', 3],
  ['2024-04', 0],
  ['', null],
])('a car bought "%s" is %s months old on 5 April 2024', (bought, age) => {
  expect(monthAge(bought, '2024-04-05')).toBe(age)
})

test('a detection order describes only a car whose purchase date is known', () => {
  expect(newOrder('浙A1', 'sn', { ClientLinkMan: '张伟' }).vehicleInfo).toBeUndefined()
  const { vehicleInfo } = newOrder('浙A1', 'sn', { CarBuyDate: '2020-01', ClientLinkMan: '张小伟', Type: '朗逸' })
  expect(vehicleInfo).toMatchObject({ lastName: '张', firstName: '小伟', series: '朗逸' })
})
