import { shopServerBase } from '@shared/server/shopServer'
import { stored } from '@shared/session/stored'
import type { Option } from '@shared/ui/choosers/option'

/** How the shop server's report service names a printed form. */
export interface Report {
  Module: string
  FileName: string
}

/** The report service speaks through headers and answers in XML. Without an answer there are no templates. */
export async function getPrintModuleList({ Module, FileName }: Report): Promise<Option<string>[]> {
  const company = stored.operatorbaseinfo.get()
  const headers = {
    Action: 'dl_modules',
    Module,
    ExtParam: JSON.stringify({
      pentid: company?.PentID,
      month: company?.CreateSysMonth,
      entinnercode: company?.EntInnerCode,
    }),
    FileName: encodeURI(FileName),
    Char: 'GB2312',
  }
  const xml = await fetch(`${shopServerBase()}/OTReportAPI/index`, { headers })
    .then((response) => (response.status === 200 ? response.text() : ''))
    .catch(() => '')
  const items = new DOMParser().parseFromString(xml, 'text/xml').querySelectorAll('AllModels > Items > Item')
  return [...items].map((item) => ({ value: item.getAttribute('Index') ?? '', text: item.getAttribute('Text') ?? '' }))
}
