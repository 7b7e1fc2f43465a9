import { reactive, ref } from 'vue'
import { reportUnexpected, RequestFailure } from '../server/failure'

/** The start of a session, which may be tried again. `problem` says why the last try came to nothing. */
export function useStart(work: () => Promise<unknown>) {
  const problem = ref('')
  async function run() {
    problem.value = ''
    try {
      await work()
    } catch (error) {
      reportUnexpected(error)
      problem.value = (error instanceof RequestFailure && error.message) || '请稍后重试'
    }
  }
  return reactive({ problem, run })
}
