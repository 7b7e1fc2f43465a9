/*
 * Answers a request for print templates with an XML list indexed from 0: two names for the modules
 * in WITH_RECEIPT, one for others, and a 400 for an unknown action.
 */
import { Content, route } from '../../core/http'

/** The forms that the shop prints in more than one way. */
const WITH_RECEIPT = ['quickService', 'serviceStatement', 'SaleOut', 'seeSaleOut']

route('/api/OTReportAPI/index', ({ headers }) => {
  if (headers.action !== 'dl_modules') return new Content('text/plain', 'Unknown action.', 400)
  const names = WITH_RECEIPT.includes(String(headers.module)) ? ['A4 标准', '80mm 小票'] : ['A4 标准']
  const items = names.map((name, index) => `<Item Index="${index}" Text="${name}"/>`)
  return new Content('text/xml; charset=utf-8', `<AllModels><Items>${items.join('')}</Items></AllModels>`)
})
