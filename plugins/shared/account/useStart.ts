import { reactive, ref } from 'vue'
import { reasonOf, reportUnexpected } from '../server/failure'

/** The start of a session, which may be tried again. `problem` says why the last try came to nothing. */
export function useStart(work: () => Promise<unknown>) {
  const problem = ref('')
  async function run() {
    problem.value = ''
    try {
      await work()
    } catch (error) {
      reportUnexpected(error)
      problem.value = reasonOf(error) || '请稍后重试'
    }
  }
  return reactive({ problem, run })
}
