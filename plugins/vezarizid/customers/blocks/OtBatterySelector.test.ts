import { nativeBridge } from '@shared/host/nativeBridge'
import { toast } from '@shared/ui/toast'
import { expect, onTestFinished, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import OtBatterySelector from './OtBatterySelector.vue'

test('a scan adds each of the car’s own codes once, and the codes go with the car', async () => {
  const master = { BatteryBarCode: 'A', BatteryPackNo: 'P' }
  const given = reactive({ CarInfo: { CarID: 'car', BatteryBarCode: 'A，B,,C' }, BillInfo: { master } })
  const root = document.createElement('div')
  const app = createApp(() => h(OtBatterySelector, given))
  app.mount(root)
  onTestFinished(() => app.unmount())
  const told = vi.spyOn(toast, 'info').mockImplementation(() => {})

  for (const [noun, code] of [...['B', 'B', 'X', ''].map((code) => ['BarCode', code]), ['Pack号', 'P']]) {
    vi.spyOn(nativeBridge, 'ScanCode').mockResolvedValue(code!)
    root.querySelector<HTMLElement>(`[aria-label=扫描${noun}]`)!.click()
    await nextTick()
  }
  expect(master.BatteryBarCode).toBe('A,B')
  expect(told.mock.calls.flat()).toEqual([
    '您已选择该BarCode！',
    '扫描的BarCode不属于当前车辆！',
    '当前车辆不存在Pack号',
  ])

  given.CarInfo = { CarID: '', BatteryBarCode: '' }
  await nextTick()
  expect(master).toEqual({ BatteryBarCode: '', BatteryPackNo: '' })
})
