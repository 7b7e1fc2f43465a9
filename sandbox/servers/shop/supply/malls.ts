// The web malls that the company has registered with.
import { Content, type Fields, refuse, route } from '../../../core/http'
import { collection } from '../../../core/world'
import { shopActions } from '../server'

/**
 * The platform id is a string made from the number, so mall 1 is known as '200001'.
 */
const mall = (number: number, GYLName: string, State: number, OpState: number): Fields => ({
  ID: `mall-${number}`,
  GYLPentID: String(200_000 + number),
  GYLUrl: '/supply/mall',
  GYLLinkMan: '韩雪',
  GYLTel: '0574-87002200',
  GYLAddr: '宁波市鄞州区汽配城 12 号',
  GYLName,
  State,
  OpState,
})

const malls = collection(() => [mall(1, '锐驰供应链', 1, 1), mall(2, '众联易配', 1, 0)])
/**
 * The comparison is strict: an id that arrives as a number, not as a string, matches nothing and
 * is refused.
 */
const mallBy = (field: string, value: unknown) => malls.find((one) => one[field] === value) ?? refuse('商城不存在')

shopActions({
  GYL03001({ Key }) {
    // The two sample malls carry no `Key`, so a clash can come only from a mall that was
    // registered here.
    if (!Key || malls.some((one) => one.Key === Key)) refuse('注册码无效或已经使用')
    malls.push({ ...mall(malls.length + 1, '新注册的供应链', 0, 0), Key })
  },
  GYL03002: ({ ID }) => void (mallBy('ID', ID).OpState = 1),
  GYL03003: () => malls,
  GYL03004({ GYLPentID }, { request }) {
    // `State` is tested before `OpState`, so a mall with both at 0 gets the message about approval
    // first.
    const { State, OpState, GYLUrl } = mallBy('GYLPentID', GYLPentID)
    if (!State) refuse('注册尚未通过审核')
    return OpState ? request.origin + GYLUrl : refuse('请先注册操作员')
  },
})

const PAGE =
  '<meta charset="utf-8"><meta name="viewport" content="width=device-width"><h2>供应链商城</h2><p>欢迎光临。</p>'
route('/supply/mall', () => new Content('text/html', PAGE))
