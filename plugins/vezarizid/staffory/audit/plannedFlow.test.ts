import { expect, it } from 'vitest'
import { watchToasts } from '../../../../tests/support/wire'
import { usePlannedFlow } from './plannedFlow'

it('finds at the next try a flow that was set while the record was open', async () => {
  const toasts = watchToasts()
  const stored: { Steps: number; AuditPerson: string }[] = []
  const flow = usePlannedFlow(
    async () => [...stored],
    () => 'u',
  )
  await expect.poll(() => flow.state).toBe('ready')
  stored.push({ Steps: 1, AuditPerson: '陈远' })
  expect(flow.exists()).toBe(false)
  expect(toasts).toEqual(['info: 未设置审核流程，不能提交审核'])
  await expect.poll(() => flow.data?.length).toBe(1)
  expect(flow.exists()).toBe(true)
})
