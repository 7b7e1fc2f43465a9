// The samples of all trades are one timeline, played through the same code as a user's bills.
import type { Fields } from '../../../core/http'
import { happened } from '../../../core/time'
import { collection, onceSeeded } from '../../../core/world'
import { people } from '../people'
import type { Bill, Clerk } from './bills'
import { awaitsApproval, type Kind } from './kinds'

/** Days before today, the time of day ("09:30"), and the number of the person who does it. */
export type Moment = [days: number, time: string, person: number]

const timeline: { moment: Moment; play: (clerk: Required<Clerk>) => unknown }[] = []

/** Anything that happened at a moment. It sees the books as they stood then. */
export const sampleStep = (moment: Moment, play: (clerk: Required<Clerk>) => unknown) =>
  void timeline.push({ moment, play })

/** A bill that was saved and left unsettled. `then` may take it further. */
export function sampleDraft(
  kind: Kind,
  moment: Moment,
  make: (clerk: Clerk) => Fields,
  then?: (bill: Bill, clerk: Clerk) => unknown,
) {
  sampleStep(moment, (clerk) => {
    const bill = kind.save(make(clerk), clerk)
    then?.(bill, clerk)
  })
}

/** Settles a sample, as approved where it needs to be. */
export function settleSample(kind: Kind, bill: Bill, clerk: Clerk) {
  if (awaitsApproval(bill)) Object.assign(bill.master, { AuditState: 2, AuditResult: 1 })
  kind.settle(bill, clerk)
}

/** A bill that was saved and settled. */
export const sampleBill = (kind: Kind, moment: Moment, make: (clerk: Clerk) => Fields) =>
  sampleDraft(kind, moment, make, (bill, clerk) => settleSample(kind, bill, clerk))

export const personOf = (number: number) => people.find(({ ID }) => ID === `emp-${number}`)!

/** One that is refused does not stop the others. */
export const failedSamples = collection<string>()

onceSeeded(() => {
  timeline.sort(({ moment: a }, { moment: b }) => b[0] - a[0] || a[1].localeCompare(b[1]))
  for (const { moment, play } of timeline) {
    try {
      play({ person: personOf(moment[2]), at: happened(moment[0], `${moment[1]}:00`) })
    } catch (error) {
      failedSamples.push(`${moment.join(' ')}: ${(error as Error).stack}`)
      console.error('A sample failed:', failedSamples.at(-1))
    }
  }
})
