/** A request that came to nothing. Its server's description has told the user whatever there is to tell. */
export class RequestFailure extends Error {}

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
    readonly status?: number,
  ) {
    super(message)
  }
}

/** A failed request just ends what waited for it; anything else is a fault of ours. */
export function reportUnexpected(error: unknown) {
  if (!(error instanceof RequestFailure)) console.error(error)
}
