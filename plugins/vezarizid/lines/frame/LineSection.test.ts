import { ENTRY } from '@shared/screens/useScreen'
import { afterEach, expect, test } from 'vitest'
import { type Component, createApp, defineComponent, h, nextTick, reactive, withCtx } from 'vue'
import { quantity, typedFigure } from './fields'
import LineSection from './LineSection.vue'
import type { LineEditor } from './section'

interface Line {
  name: string
  Amount: number
  price: number
  money: number
}

const multiply = (line: Line) => (line.money = line.Amount * line.price)
const editor: LineEditor<Line> = {
  title: '编辑',
  fields: [
    quantity('Amount', '数量', { onChange: multiply, props: () => ({ max: 1 }) }),
    typedFigure('price', '单价', { onChange: multiply }),
  ],
  check: (line) => line.money > 100 && '太贵',
}

let unmount: () => void
afterEach(() => {
  unmount()
  // A popup slides away by itself.
  document.body.replaceChildren()
})

async function openFirstLineOf(count: number) {
  const lines = Array.from({ length: count }, (_, number) => ({ name: `L${number}`, Amount: 2, price: 1, money: 2 }))
  const bill = reactive({ lines, total: 0 })
  const drawn: string[] = []
  const onChange = () => (bill.total = bill.lines.reduce((sum, { money }) => sum + money, 0))
  const row = withCtx(({ line }: { line: Line }) => (drawn.push(line.name), [h('p', `${line.name} ${line.money}`)]))
  // As a compiled template gives them.
  const slots = { default: row, _: 1 }
  const props = { title: '商品', emptyText: '', editor, onChange }
  const app = createApp(defineComponent(() => () => h(LineSection as Component, { ...props, ...bill }, { ...slots })))
  app.provide(ENTRY, {} as never).mount(document.body.appendChild(document.createElement('div')))
  unmount = app.unmount

  document.querySelector<HTMLElement>('.line-row .text')!.click()
  await nextTick()
  drawn.length = 0
  return { bill, drawn }
}

async function typePriceAndTap(price: string, target: string) {
  const input = document.querySelector<HTMLInputElement>('input[name=price]')!
  input.focus()
  input.value = price
  input.dispatchEvent(new Event('input'))
  await nextTick()
  document.querySelector<HTMLElement>(target)!.click()
  await nextTick()
}
const typePriceAndConfirm = (price: string) => typePriceAndTap(price, '.ot-sheet .action:last-child')

test('确定 takes the price that is still being typed, and redraws that line of 500 and the total', async () => {
  const { bill, drawn } = await openFirstLineOf(500)
  await typePriceAndConfirm('7')
  expect(bill.lines[0]).toMatchObject({ price: 7, money: 14 })
  expect(document.querySelector('.total')?.textContent).toContain('1012.00')
  expect(drawn).toEqual(['L0'])
})

test('another price leaves the quantity as it is, though its limit has fallen since', async () => {
  const { bill } = await openFirstLineOf(1)
  await typePriceAndConfirm('5')
  expect(bill.lines[0]).toMatchObject({ Amount: 2, money: 10 })
})

test('a copy that its check refuses never reaches the bill', async () => {
  const { bill } = await openFirstLineOf(1)
  await typePriceAndConfirm('70')
  expect(bill).toMatchObject({ lines: [{ price: 1, money: 2 }], total: 0 })
})

test('a tap beside the popup closes it, and the line is as it was', async () => {
  const { bill } = await openFirstLineOf(1)
  await typePriceAndTap('7', '.van-overlay')
  expect(document.querySelector('.ot-sheet')!.className).toContain('leave')
  expect(bill).toMatchObject({ lines: [{ price: 1, money: 2 }], total: 0 })
})
