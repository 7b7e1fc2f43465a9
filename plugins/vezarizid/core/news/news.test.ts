import { expect, test } from 'vitest'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { openNotice } from './news'

test('a notice that cannot be fetched says why', async () => {
  shopSession()
  const toasts = watchToasts()
  serverAnswers({ success: false, message: '公告已撤回' })
  await expect(openNotice({ id: 1, title: '', createDate: '' })).rejects.toThrow()
  expect(toasts).toEqual(['failed: 公告已撤回'])
})
