import { put, sameId } from '@shared/helpers/records'
import { Refusal, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { outdateLists } from '@shop/ui/lists/deletedBills'
import { demandOpen } from './changeBill'
import { changesBetween, isAgreed, isSame, type Held, type Row } from './changes'
import { demandAsSeen } from './demandAsSeen'
import type { Loaded } from './describeBill'
import type { Editing } from './editing'
import { isSettled, type BillRecord } from './records'
import { showChanged, type Place } from './takingOver'
import { answeredLate, asSent, forgetCharge, lastSends, noteAnswer, noteSent } from './unanswered'
import type { Work } from './useCommands'
import { labelOf, wordsOf } from './words'
import { asFound, changesSince } from './worth'

/** What a cashier enters, in the order in which it is read. */
const ENTERED = ['BillCheapMoney', 'ThisRecvMoney', 'ThisPayMoney', 'SettleName', 'CashBankCode']

/** How a bill leaves the drafts. Both requests name it by its key alone, and are never sent twice. */
export function useSettling<Whole extends BillRecord>(editing: Editing<Whole>, place: Place) {
  const { kind, record, loaded, commands, key, quietly, takenOver } = editing
  const load = () => kind.load(key())

  /** What a colleague adds while the user is being asked, or just before, would be settled unseen. */
  async function demandAgreed() {
    if (takenOver.value.length) await showChanged(takenOver.value, place)
    const current = await load().catch(() => undefined)
    if (!current) return
    if (isSettled(current.master)) noteAnswer(key().ID)
    demandOpen(current.master)
    const changes = (await changesSince(record.value, current)).filter(isAgreed)
    if (changes.length) await showChanged(changes, place)
  }

  /** A colleague may still have saved between the last look and the booking; or a lost answer was for an earlier entry. */
  async function differencesTo(booked: Held) {
    const [head, there] = [record.value.master as object as Row, booked.master as Row]
    const typed = changesBetween(asFound(record.value) ?? record.value, record.value).filter(isAgreed)
    const entered = new Set([...ENTERED, ...typed.flatMap(({ line, field }) => (!line && field) || [])])
    /** A server may write rows of its own when it books: those of the one account, or a list that no draft has. */
    const isOfBooking = (list: string) =>
      !(list in record.value) || (list === 'Accounts' && (booked as Held & { Accounts?: Row[] }).Accounts?.length === 1)
    const fields = [...entered].filter(
      (field) => field in head && field in there && labelOf(field) && !isSame(head[field], there[field]),
    )
    const lines = [...typed, ...(await changesSince(record.value, booked))].filter(
      (change) => change.line && isAgreed(change) && !isOfBooking(change.list),
    )
    return [
      ...fields.map((field) => `${labelOf(field)} ${head[field] || '无'} → ${there[field] || '无'}`),
      ...(lines.length ? [wordsOf(lines)] : []),
    ]
  }

  /** Shows the bill as the server has booked it, and says where that is not what the user has entered. */
  async function takeBooked(found?: Loaded<Whole>) {
    const booked = found ?? (await load().catch(() => undefined))
    if (!booked || !isSettled(booked.master)) return
    const differences = await differencesTo(booked)
    quietly(() => Object.assign(record.value, booked, { master: put(record.value.master, booked.master) }))
    if (differences.length)
      await dialog.alert(`单据已结算，但入账的内容与您填写的不同：${differences.join('，')}。请核对。`)
  }

  /** Whoever closes the app before the answer has come may do the same on a new bill. Who only goes back still hears of it. */
  async function once(send: Work, isDone: () => Promise<boolean>, finish: Work) {
    const { ID } = key()
    let end!: () => void
    lastSends.set(ID, new Promise<void>((resolve) => (end = resolve)))
    const sent = asSent(kind.type, record.value)
    noteSent(sent)
    try {
      await commands.once(send, isDone, () => {
        noteAnswer(ID)
        if (commands.isLeft()) answeredLate.set(ID, sent)
        end()
        return finish()
      })
    } catch (error) {
      if (!(error instanceof TransportFailure)) noteAnswer(ID)
      throw error
    } finally {
      end()
    }
  }

  async function book() {
    try {
      await kind.settle!(key())
    } catch (error) {
      // The server's words alone don't tell a cashier who is at another bill by now which one they are about.
      if (error instanceof Refusal && commands.isLeft())
        void dialog.alert(`单据${key().BillNo}没有结算：${error.message}`)
      throw error
    }
  }

  async function settle(finish: Work) {
    await demandAgreed()
    const { ID } = key()
    /** After a lost answer, the bill that tells of the booking also tells what was booked. */
    let found: Loaded<Whole> | undefined
    await once(
      book,
      async () => isSettled((found = await load()).master),
      async () => {
        forgetCharge(ID)
        outdateLists()
        await takeBooked(found)
        return finish()
      },
    )
  }

  async function discard(finish: Work) {
    if (!key().BillNo) return void (await finish())
    if ((await kind.mayChange?.(record.value.master)) === false) return
    // Nobody else can have changed a bill that was begun here and never loaded.
    if (loaded.value) await demandAsSeen({ kind, record: record.value, reload: async () => place.showNewest() })
    const isGone = async () => {
      const { rows } = await kind.drafts({ pageIndex: 1, pageSize: -1 })
      return !rows.some(({ ID }) => sameId(ID, key().ID))
    }
    await commands.once(() => kind.void!(key()), isGone, finish)
  }

  return { once, demandAgreed, settle, void: discard }
}
