import { toast } from '../ui/toast'
import { TransportFailure } from './failure'

/** A request without the busy sign keeps a lost connection to itself. This tells it, for one that a tap waits for. */
export const aloud = <Result>(request: Promise<Result>) =>
  request.catch((error) => {
    if (error instanceof TransportFailure) toast.failed(error.message)
    throw error
  })
