import type { Product, SettingRecord } from '../../../plugins/master/core/records'
import { type Fields, refuse } from '../../core/http'
import { collection } from '../../core/world'
import { newId } from './people'
import { type Caller, paged, requireOrganisation, tradeActions } from './server'

function product(id: string, identification: string, appName: string, appIntroduce: string, rest?: Partial<Product>) {
  return { id, identification, appName, appIntroduce, versionNo: id, source: '官方应用', url: '', ...rest }
}

/** The shop app and the employee app are for repair shops only. */
function productsOf(caller: Caller): Product[] {
  const { host } = new URL(caller.request.origin)
  const servers = { serverUrl: host, loginUrl: host, url: '#/index/work' }
  const ofRepairShops = [
    product('garviomr', 'vezarizid', 'Ortav云·综合维修版', '接车开单,库存,会员', servers),
    product('staffory', 'vezarizid/staffory', 'Staffory', '工作记录,绩效', { ...servers, url: '#/index' }),
  ]
  return [
    ...(caller.organisation?.flagType === '0' ? ofRepairShops : []),
    product('fenquor', 'fenquor', 'Fenquor', '询价,报价,订单'),
    product('epc', 'vavivaveepc', 'EPC查询', 'VIN定型,配件目录'),
    product('signIn', 'qiandao', '外勤签到', '定位签到,拜访记录'),
    product('finance', 'finance', '云财务', '记账,对账', { ...servers, flagSetting: true, source: '合作伙伴' }),
    product('sms', 'sms', '短信服务', '', { flagService: 1 }),
  ]
}

const productSettings = collection<SettingRecord & { id: string }>()

const settingOf = ({ appId, type }: Fields, caller: Caller) =>
  productSettings.find(
    (one) =>
      one.userId === caller.user.id &&
      one.clientId === requireOrganisation(caller).id &&
      one.appId === appId &&
      one.type === type,
  )

tradeActions({
  'v1/client/app/selectAll': (_data, caller) => paged(productsOf(caller)),
  'v1/client/operateSetting/selectSetting': settingOf,
  'v1/client/operateSetting/insert'(record, caller) {
    if (settingOf(record, caller)) refuse('该应用已有配置')
    productSettings.push({ ...(record as SettingRecord), userId: caller.user.id, id: newId('setting') })
  },
  'v1/client/operateSetting/update'(record, caller) {
    const known = settingOf(record, caller)
    if (!known || known.id !== record.id) refuse('无法找到该配置')
    known.setting = record.setting
  },
})
