/*
 * Runs the customer draft against faked server replies, from loading to the request that a save
 * sends. It covers the form of the reminders' flags and the refusal to open a customer who is
 * gone.
 */
import { expect, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { newClient } from './client'
import { useClientDraft } from './clientDraft'

test('whichever screen saves a customer, each reminder goes out as 1 or 0', async () => {
  shopSession()
  // A null flag must become 0, while 1 and 0 stay as they are.
  const tips = [null, 1, 0].map((FlagOver, index) => ({ ID: `tip-${index}`, FlagOver }))
  const data = { ...newClient(), tips }
  const sent = serverAnswers({ code: 0, data })
  const draft = useClientDraft()
  await draft.load(data.master.ID)
  draft.record.tips[0]!.TipText = '回访'
  await draft.save()
  // Picks out the save by its action code.
  const saved = JSON.parse(sent.find(({ url }) => url.includes('JC06029'))!.body).data
  expect(saved.tips).toMatchObject([0, 1, 0].map((FlagOver) => ({ FlagOver })))
})

test.each([null, {}, { master: null }])(
  'a customer who is gone, of whom the server says %j, does not open as a blank one',
  async (data) => {
    shopSession()
    serverAnswers({ code: 0, data })
    await expect(useClientDraft().load('gone')).rejects.toThrow('该记录已不存在')
  },
)
