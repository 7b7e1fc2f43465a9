import { appConfig } from '../appConfig'

const release = (version: string, datetime: string, ...lines: string[]) => ({
  version: `v${version}`,
  datetime,
  versionContent: lines.map((content) => ({ content })),
})

/** Newest first. The first entry is always the running version. */
export const releaseNotes = [
  release(
    appConfig.appVersion,
    '2026-12-26',
    '全新工作台：进出店车辆、车间进度和个人业绩一目了然。',
    '常用应用和置顶应用可以自由增减、长按排序，换手机也不会丢失。',
    '全部应用支持按名称、拼音和首字母检索。',
    '新增我的营业额和我的提成。',
    '登录密码改由手机的安全存储保管。',
  ),
]
