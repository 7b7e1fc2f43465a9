import { sameId } from '@shared/helpers/records'
import { profile } from '@shared/profile'
import { reportUnexpected } from '@shared/server/failure'
import { ownCompany } from '@shared/session/operator'
import { shopOption } from '@shared/session/options'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { washApi } from '@shop/wash/washApi'
import IconWash from '~icons/tabler/droplets'
import { shopStored } from './stored'

const USES_WASH_MACHINE = 200033
const POLL_INTERVAL = 10_000

const { openwash, washInfo } = shopStored
let carCode = ''

function noteWashing(plate = '') {
  carCode = plate
  openwash.set(plate ? '1' : '0')
}

function poll() {
  washApi.getWashing().then((reply) => noteWashing(reply?.CarCode || ''), reportUnexpected)
  setTimeout(poll, POLL_INTERVAL)
}

export const hasWashMachine = () => shopOption(USES_WASH_MACHINE) === '1' && !!washInfo.get()?.OptionValue1

export async function commandMachine(Type: 'start' | 'stop') {
  await washApi.handleWashJi({ BoxNo: washInfo.get()!.OptionValue1, Type })
  if (Type === 'start') openwash.set('1')
  else noteWashing()
  toast.info(Type === 'start' ? '洗车机启动成功!' : '洗车机停止成功!')
}

async function stop() {
  if (await dialog.confirm(`${carCode}正在洗车,要停止吗？`, { danger: true })) await commandMachine('stop')
}

async function findMachine() {
  if (shopOption(USES_WASH_MACHINE) !== '1') return
  const machines = (await washApi.getWashJi())?.EntConfige
  return machines?.find(({ EntInnerCode }) => sameId(EntInnerCode, ownCompany()))
}

/** Follows the company's wash machine for as long as the page lives, and offers to stop it in every title bar's menu. */
export async function watchWashMachine() {
  profile.menuExtras = () =>
    hasWashMachine() && openwash.get() === '1' ? [{ title: '洗车机', icon: IconWash, onClick: stop }] : []
  washInfo.empty()
  const machine = await findMachine().catch(reportUnexpected)
  if (!machine) return
  washInfo.set(machine)
  poll()
}
