/*
 * Turns the wash editor's buttons into chains of checks, a save and what follows it. Saving,
 * printing, signing and settling all pass through `maySave`. Settling then hands the stored bill
 * to the settlement screen, whereas `settlePaid` settles directly and sends the notices itself.
 */
import { isOn } from '@shared/helpers/records'
import { openScreen, useScreen } from '@shared/screens'
import { shopOption } from '@shared/session/options'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { sendXiCheDX } from '@shop/bills/notices/sms'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import { printBill } from '@shop/bills/print/printBill'
import { WASH } from '@shop/core/billTypes'
import { checkAgioStateWash } from '@shop/pricing/limits'
import { isNotInShop } from '@shop/service/checks'
import { signatureOf } from '@shop/service/commands'
import { serviceScreens } from '@shop/service/routes'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { openBillsOf } from '@shop/ui/bills/carChecks'
import { computed } from 'vue'
import { washScreens } from '../routes'
import { washApi } from '../washApi'
import type { Wash } from './useWash'

/**
 * Washers are compulsory when this option is '1'.
 */
const NEEDS_WASHERS = 400118

/** What the editor's bar and menu do. Each runs under the bill's lock. */
export function useWashCommands({ bill, beside, begin }: Wash, isFormValid: () => boolean) {
  const screen = useScreen()
  const head = () => bill.record.master
  const signature = signatureOf(bill, '结算签名', washApi.saveSignImg)

  /** The owner's main WeChat account is not told of a wash. */
  function ownerToTell() {
    const { ClientOpenID, FlagWXHideService } = beside.car
    return { ClientOpenID, FlagWXHideService }
  }

  // The first check that fails ends the chain, so the user sees one objection at a time. The
  // server is asked about the car only once there is a plate number. `isReady` lets settling put
  // in its own checks before the bill's.
  const maySave = async (isReady = () => true) =>
    (!!head().CarCode || refuse('车辆信息不能为空!', 'party')) &&
    (await isNotInShop(head(), washApi.checkCarIsInner({ param: openBillsOf(head().CarCode) }))) &&
    (!!head().ClientName || refuse('请设置默认客户!', 'ClientName')) &&
    isReady() &&
    bill.mayStore() &&
    checkAgioStateWash(bill.record, beside.cardInfo) &&
    isFormValid()
  // Also false when the user has left the screen during the save, so neither a toast nor the
  // settlement appears over another screen.
  const saved = async (isReady?: () => boolean) => (await maySave(isReady)) && (await bill.save()) && screen.isTop()

  const maySettle = () => bill.may(Right.settle) && (bill.record.items.length > 0 || refuse('请选择洗车项目'))
  // Any value but '1' lets a bill without washers pass.
  const hasWashers = () =>
    shopOption(NEEDS_WASHERS) !== '1' || bill.record.persons.length > 0 || refuse('请添加洗车人员！')

  async function settle() {
    // Washers are checked after the save: without them the bill is stored but does not go on to
    // settlement.
    if ((await saved(maySettle)) && hasWashers())
      await screen.goOn(washScreens.washSettle, {
        billInfo: bill.record,
        cardInfo: beside.cardInfo,
        carInfo: ownerToTell(),
      })
  }

  /** For a draft that the customer has paid by scan: it is settled as it was saved. */
  async function settlePaid() {
    // Only the right is checked. Nothing is saved here, so edits made since the last save are not
    // stored by this step.
    if (!bill.may(Right.settle)) return
    await bill.settle(() => {
      const owner = ownerToTell()
      // The owner's flag holds back this first message only; the next one goes out either way.
      if (!isOn(owner.FlagWXHideService)) sendToBoundAccounts(owner, bill.record, 5, 'wash')
      sendToBoundAccounts(owner, bill.record, 8, 'wash')
      // Not awaited, so a slow text message does not delay the success screen.
      void sendXiCheDX(bill.record)
      return toPaySuccess(screen, WASH, bill.record, 1)
    })
  }

  const openDrafts = () => screen.goOn(washScreens.washDrafts, { pageFrom: 'washIndex', paramName: 'linshi' })

  async function discard() {
    // A bill without a number was never stored, so giving it up takes no right.
    if (head().BillNo && !bill.may(Right.void)) return
    // The voiding runs as the dialog's work, and `begin` then starts a new bill.
    await dialog.confirm('确定作废该单据？', { danger: true, work: () => bill.void(begin) })
  }

  // The menu is computed, so the entry that shows the signature appears as soon as there is a
  // picture. Signing needs a stored bill, so it stores first.
  return {
    settlePaid,
    openDrafts,
    actions: [
      { text: '保存', onClick: async () => (await saved()) && toast.info('保存成功!') },
      { text: '结算', onClick: settle },
    ],
    more: computed(() => [
      { text: '打印', onClick: async () => (await maySave()) && bill.save(() => printBill(WASH, head())) },
      ...(signature.picture() ? [{ text: '查看签名', onClick: () => void signature.show() }] : []),
      { text: '签名', onClick: async () => (await maySave()) && (await bill.store()) && signature.sign() },
      { text: '打开', onClick: openDrafts },
      { text: '佣金分配', onClick: () => openScreen(serviceScreens.commissionSplit, { BillInfo: bill.record }) },
      { text: '作废', onClick: discard },
    ]),
  }
}
