import { md5 } from '@shared/helpers/md5'
import { action, actions } from '@shared/server/actions'
import { FORM_TYPE, jsonBody } from '@shared/server/body'
import { Refusal } from '@shared/server/failure'
import type { Server } from '@shared/server/request'
import type { RelayReply } from '@shared/server/stewardServers'
import { shopOption } from '@shared/session/options'
import { settings } from '@shared/settings'
import { toast } from '@shared/ui/toast'

/** The WeChat-marketing server. Its answer comes in `ErrMsg`, where other servers put the reason of a refusal. */
const marketingServer: Server<RelayReply> = {
  timeout: 10_000,
  request({ action: a, data }) {
    const [w, word] = [shopOption(400018), shopOption(400019)]
    if (!w || !word) throw new Refusal('微信配置有误,请前往PC端查看')
    const t = String(Math.floor(Date.now() / 1000))
    const query = new URLSearchParams({ w, y: 'yun', a, t, c: md5(t + word).toUpperCase() })
    return { url: `${settings.weChatMarketingBase}ashx/requestdata.ashx?${query}`, body: jsonBody(data, FORM_TYPE) }
  },
  read({ ErrCode, ErrMsg }) {
    if (Number(ErrCode) !== 0) throw new Refusal(ErrMsg)
    return ErrMsg
  },
  onFailure: ({ message }) => toast.info(message),
}

export const { getMyQrCode } = actions(marketingServer, {
  /** The steward's id, name and company; gives the picture's address. */
  getMyQrCode: action<Partial<Record<`StrWhere${1 | 2 | 3}`, string>>, string>('1038'),
})
