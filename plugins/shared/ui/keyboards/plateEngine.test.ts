/*
 * Checks the plate keyboard through the keys it enables, with no component mounted. Whole plates
 * are typed cell by cell through `offers`, the refusals each ask for one key after a given
 * beginning, and the last tables check how scanned or freely typed text is brought to its bare
 * form.
 */
import { expect, test } from 'vitest'
import { onlyCharacter, tidyCode } from './keys'
import { type PlateEntry, plateLayout, tidyPlate } from './plateEngine'

/**
 * Tries the first cell's provinces and its letters page, so a key counts as offered when either
 * has it enabled. 确定 and 删除 are found the same way.
 */
const offers = (character: string, entry: Omit<PlateEntry, 'index'>) =>
  [false, true].some((turned) =>
    plateLayout({ ...entry, index: entry.plate.length, turned })
      .rows.flat()
      .some(({ text, enabled }) => enabled && text === character),
  )

test.each([
  ['浙A8K21F', false, 'ordinary'],
  ['京O12345', false, 'ordinary'],
  ['粤Z1234港', false, 'ordinary'],
  ['苏E0231学', false, 'ordinary'],
  ['沪A0023领', false, 'ordinary'],
  ['浙A1234警', false, 'police'],
  ['浙AD12345', true, 'newEnergy'],
  ['粤B12345F', true, 'newEnergy'],
  ['WJ12345', false, 'armedPolice'],
  ['WJ琼1234X', false, 'localArmedPolice'],
  ['KA12345', false, 'army'],
  ['使014578', false, 'embassy'],
  ['224578使', false, 'embassy'],
])('%s can be typed key by key, and is then complete', (plate, newEnergy, kind) => {
  const refused = [...plate].filter((key, index) => !offers(key, { plate: plate.slice(0, index), newEnergy }))
  expect(refused).toEqual([])
  // `newEnergy` is not passed here, so 浙AD12345 has to be recognised by its eight characters
  // alone.
  expect(plateLayout({ plate, index: 0 })).toMatchObject({ kind, length: plate.length })
})

test.each<[string, Omit<PlateEntry, 'index'>]>([
  ['A', { plate: '' }],
  ['W', { plate: '', keyboardType: 1 }],
  ['K', { plate: '', keyboardType: 2 }],
  ['使', { plate: '', newEnergy: true }],
  ['8', { plate: '浙' }],
  ['I', { plate: '浙A' }],
  ['O', { plate: '浙A' }],
  ['学', { plate: '浙A123' }],
  ['学', { plate: '浙AD123', newEnergy: true }],
  ['A', { plate: '使014' }],
  ['确定', { plate: '浙A1234' }],
  ['确定', { plate: '浙AD1234', newEnergy: true }],
  ['删除', { plate: '' }],
])('%s is not offered after %o', (key, entry) => expect(offers(key, entry)).toBe(false))

test('the choice of new energy holds on an empty plate', () =>
  expect(plateLayout({ plate: '', index: 0, newEnergy: true })).toMatchObject({ kind: 'newEnergy', length: 8 }))

test.each([
  ['W', 'J'],
  ['224578', '使'],
  ['浙', undefined],
])('after %s the only key is %s', (plate, forced) =>
  expect(onlyCharacter(plateLayout({ plate, index: plate.length }).rows)).toBe(forced),
)

test.each([' 浙a·8k21f\n', '浙Ａ　８Ｋ２１Ｆ', '\u202a浙A-8K21F'])('%j is scanned as the bare plate', (text) =>
  expect(tidyCode(text)).toBe('浙A8K21F'),
)

// 叉车-01 shrinks to four characters, fewer than the seven a plate needs. 无牌A12345 has eight, but 无
// may not stand in the first cell. So both keep their blanks and dashes.
test.each([
  ['浙a 8k9·99', '浙A8K999'],
  ['浙a-d12345', '浙AD12345'],
  ['粤z·1234港', '粤Z1234港'],
  ['叉车-01', '叉车-01'],
  ['无牌 A-12345', '无牌 A-12345'],
])('%s is kept as %s when it is typed freely', (text, kept) => expect(tidyPlate(text)).toBe(kept))
