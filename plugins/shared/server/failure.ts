import { toast } from '../ui/toast'

/** A request that failed. As a rule, its server's description has already told the user. */
export class RequestFailure extends Error {
  /** The user has not been told: whoever waits for the answer does it, or else the page. */
  untold = false
}

export const untold = <Failure extends RequestFailure>(failure: Failure) => Object.assign(failure, { untold: true })

/** The server answered, and said no. */
export class Refusal<Reply = unknown> extends RequestFailure {
  constructor(
    message: string | null | undefined,
    readonly reply?: Reply,
  ) {
    super(message ?? '')
  }
}

/** No usable answer: no network, a time-out, an HTTP error or a body that is no JSON. */
export class TransportFailure extends RequestFailure {
  constructor(
    message: string,
    /** The HTTP status, if there was an answer. */
    readonly status?: number,
  ) {
    super(message)
  }
}

/** For a record that is read by its key: a colleague may have deleted it. */
export function existing<Found>(record: Found) {
  if (record == null) throw untold(new Refusal('该记录已不存在'))
  return record as NonNullable<Found>
}

/** The same for a record in parts, which some servers send all the same, only without its head. */
export function withHead<Whole extends { master: unknown }>(record: Whole) {
  existing(record?.master)
  return record
}

/** A newer call has taken this one's place, and with it the right to change anything. */
export class Overtaken extends RequestFailure {}

/** The server's own message, or what became of the connection. Nothing for a fault of ours. */
export const reasonOf = (error: unknown) => (error instanceof RequestFailure ? error.message : undefined)

/** For work that nobody waits for: only a fault of ours is reported. */
export function reportUnexpected(error: unknown) {
  if (!(error instanceof RequestFailure)) console.error(error)
}

/**
 * Faults that the user was told of. One that stops a screen from opening arrives twice: from the router, then from the
 * opener.
 */
const told = new WeakSet<object>()

/** For a fault of ours that has a better text than its own. */
export function reportAs(fault: Error, text: string) {
  told.add(fault)
  toast.failed(text)
  reportUnexpected(fault)
}

/** For a failure that nothing on the screen shows: untold, it would look like a dead button. */
export function reportUncaught(error: unknown) {
  if (told.has(error as object)) return
  if (!(error instanceof RequestFailure)) toast.failed(`error::${error}`)
  else if (error.untold) toast.info(error.message)
  reportUnexpected(error)
}

/** For a look-up that some users may not make, and that the rest of the work can do without. */
export function unlessRefused(error: unknown) {
  if (!(error instanceof Refusal)) throw error
  return 'refused' as const
}
