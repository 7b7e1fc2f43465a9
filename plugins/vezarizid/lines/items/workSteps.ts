// Starting, pausing and finishing items, and the notices that go with the work.
import { stored } from '@shared/session/stored'
import { passes } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { checkItemState } from '@shop/bills/lineChecks'
import { notify } from '@shop/bills/notices/colleagues'
import { noticeApi } from '@shop/bills/notices/noticeApi'
import { sendHeadDX } from '@shop/bills/notices/sms'
import { OUTSOURCING_ORDER } from '@shop/core/billTypes'
import { type Item, WorkState } from '@shop/pricing/records'
import { itemsOf, type Progress, setRepairerState } from '@shop/pricing/shares'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { ticked } from '../frame/section'
import type { ItemBill, ItemSection } from './itemSection'

/**
 * Process is turned into a number first, because the comparison is strict and would miss a state
 * held as text.
 */
const isAt = (state: number) => (line: Item) => Number(line.Process) === state
const isFinished = isAt(WorkState.finished)

/**
 * Stops with a message when the bill has no technicians. Otherwise each of them is told of their
 * own items, or of all items where the kind says so.
 */
function callPerson({ bill, kind: { isDispatchBill, remindsOfAll } }: ItemSection) {
  if (!passes(!bill.Repairer?.length && '没有维修人员,无法发送信息！')) return
  const remind = isDispatchBill ? notify.paigong_dd : notify.paigong_fw
  return remind(bill.master, bill.Repairer!, (who) => (remindsOfAll ? bill.Item : itemsOf(bill, who)))
}

async function noticeClient({ master }: ItemBill) {
  const texts = {
    first: '服务开工通知',
    keyword2: master.BillNo,
    keynote1: stored.loginMess.get()?.EntName,
    keynote2: master.BillDate,
    remark: `尊敬的${master.ClientName ?? ''},您的爱车${master.CarCode ?? ''}已经开始服务！`,
  }
  // Each text is wrapped as { value }, and a missing one is filled in, so the template has the
  // same keys for every bill.
  const template = Object.fromEntries(Object.entries(texts).map(([key, value]) => [key, { value: value ?? '' }]))
  const notice = { clientid: master.ClientID ?? '', tid: 10, strwhere1: '', strwhere2: '', template }
  if ((await noticeApi.sendWXInfo(notice, true)) === '') toast.info('发送成功！')
}

/**
 * Strict control comes in as a function and the bill is read from the section, so each step goes
 * by their current values.
 */
export function workSteps(section: ItemSection, flagStrictControl: () => boolean) {
  const checksPictures = () => section.kind.isService && stored.ProductVersion.get() === 'garviomrev'

  /** Work that was sent out of the house goes step by step. */
  function isStrict() {
    // All four must hold: the edition checks pictures, strict control is on, and the bill stems
    // from a numbered order of the outsourcing type.
    const { OpBillNo, OpBillType } = section.bill.master
    return checksPictures() && flagStrictControl() && !!OpBillNo && Number(OpBillType) === OUTSOURCING_ORDER
  }

  /** Without an editor there is nobody who could check and save the bill. */
  function afterSaving(then: () => unknown, save?: () => Promise<boolean>) {
    // `then` runs only once the save has answered true, and inside the same bill.run. Without a
    // save of its own the caller gets the plain one, which validates first and stores only if that
    // passes.
    const { editor } = section
    if (!editor) return toast.info('请检查必填项内容')
    const storeValid = async () => editor.validate() && editor.bill.store().then(() => true)
    return editor.bill.run(async () => (await (save ?? storeValid)()) && then())
  }

  function moveTo(state: Progress, lines: Item[]) {
    for (const line of lines) setRepairerState(section.bill, line, state)
    section.changed()
  }

  // Only an explicit false holds the work back. A missing editor, or one that has no isArrived,
  // gives undefined and counts as arrived. Other bills do not ask at all.
  async function start(lines: Item[]) {
    if (!section.kind.isService || (await section.editor?.isArrived?.('开工')) !== false)
      moveTo(WorkState.started, lines)
  }

  // Under strict control a single line that is dispatched but not started stops the pause for all
  // the chosen lines.
  const pause = (lines: Item[]) =>
    passes(isStrict() && lines.some(isAt(WorkState.dispatched)) && '开工后才可以暂停!') &&
    moveTo(WorkState.paused, lines)

  /** Finishes the last lines of a saved bill, unless the server misses the pictures of a new-energy car. */
  async function xnyImgCheck(lines: Item[]) {
    const { master } = section.bill
    // The check comes before the move: if the request fails, the await throws, the lines keep
    // their state and nobody is told that the work is done.
    const verdict = await serviceBillApi.checkImg({ BillType: master.BillType, ID: master.ID })
    if (verdict) toast.info(verdict)
    moveTo(WorkState.finished, lines)
    // Not awaited, so the finished state does not wait for this notice.
    void notify.repaired(master, section.kind.isService ? 'quickService' : '')
  }

  // Where no pictures are checked, the lines are finished at once and nothing is saved. Otherwise
  // only the step that finishes the whole bill goes through the save and the check, while earlier
  // items are just moved.
  function finish(lines: Item[]) {
    if (!checksPictures()) return moveTo(WorkState.finished, lines)
    if (lines.every(isFinished)) return
    if (!passes(isStrict() && !lines.every(isAt(WorkState.started)) && '正在维修状态的项目才可以设为修完！')) return
    // With states 2 and 4, finishing the first ends the bill, as the other is finished already.
    // With 2 and 2 it does not.
    const endsTheBill = section.bill.Item.every((line) => lines.includes(line) || isFinished(line))
    return endsTheBill
      ? afterSaving(() => xnyImgCheck(lines), section.editor?.checkAndStore)
      : moveTo(WorkState.finished, lines)
  }

  type Step = (lines: Item[]) => unknown
  // The ticked lines are collected only after both checks have passed, so a step does not run on
  // an empty selection.
  const ofTicked = (step: Step) => () =>
    checkItemState(section.bill, 'hasSeled') &&
    checkItemState(section.bill, 'hasPai') &&
    step(ticked(section.bill.Item))
  // A line whose Process is 0 or not set has nobody assigned, so the step is refused until it has
  // been dispatched.
  const ofLine = (step: Step) => (line: Item) => passes(!Number(line.Process) && '请先进行派工!') && step([line])
  // Other bills are saved first, so that a notice does not speak of work the server has not
  // stored.
  const notice = (send: (bill: ItemBill) => unknown) => () =>
    section.kind.isDispatchBill ? send(section.bill) : afterSaving(() => send(section.bill))
  const remind = () => callPerson(section)

  // Where technicians are reminded of all items, the reminder skips the save whatever the bill.
  // That choice is made once, when the steps are built.
  return {
    batch: {
      开工: ofTicked(start),
      暂停: ofTicked(pause),
      修完: ofTicked(finish),
      提醒派工人员: section.kind.remindsOfAll ? remind : notice(remind),
      微信通知客户开工: notice(noticeClient),
      短信通知客户开工: notice(({ master }) => sendHeadDX(master, 'kaigong')),
    },
    menu: {
      开工: ofLine(start),
      暂停: ofLine(pause),
      修完: ofLine((lines) => lines.every(isFinished) || finish(lines)),
    },
  }
}
