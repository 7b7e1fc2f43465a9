import { picturesArrived } from '@shared/screens/uploads'
import { TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { computed, getCurrentScope, onScopeDispose, ref } from 'vue'

export type Work = () => unknown

const UNKNOWN = '没有收到答复，操作可能已经完成。请稍后在此页再点一次：会先核实，不会重复执行。也可以到单据列表中查看。'

/** One lock for all commands of a screen, and the rule that nothing follows a request whose outcome is unknown. */
export function useCommands() {
  const working = ref(0)
  /** What pickers and lookups are still bringing. Each says in the end whether it has. */
  const onTheWay = new Set<Promise<boolean>>()
  let isRunning = false
  let isLeft = false
  if (getCurrentScope()) onScopeDispose(() => (isLeft = true))
  /** A request may or may not have gone through, and the server could not be asked. */
  const isUnknown = ref(false)
  /** Set while an answer is missing. True: the request had gone through, and has now been finished. */
  let clearUp: (() => Promise<boolean>) | undefined

  /** Holds the lock without waiting for it: for what a picker brings, which must not be dropped as a second tap is. */
  async function fill(work: Work) {
    let end!: (isThere: boolean) => void
    const arrival = new Promise<boolean>((resolve) => (end = resolve))
    onTheWay.add(arrival)
    working.value++
    let isThere = false
    try {
      await work()
      isThere = true
    } finally {
      end(isThere)
      onTheWay.delete(arrival)
      working.value--
    }
  }

  /** Waits until all that the user has chosen is in the record. False when some of it has failed, as he was told. */
  async function isComplete() {
    while (onTheWay.size) if (!(await Promise.all(onTheWay)).every(Boolean)) return false
    return !isLeft
  }

  /** Ignored while another command runs, so a command never calls it. Nor does a `fill`, which it waits for. */
  async function run(command: Work) {
    if (isRunning) return
    isRunning = true
    try {
      if (onTheWay.size && !(await isComplete())) return
      await fill(async () => {
        if (!(await picturesArrived()) || (await clearUp?.())) return
        clearUp = undefined
        await command()
      })
    } finally {
      isRunning = false
    }
  }

  /** For a request that must not be sent twice. When its answer is lost, `isDone` asks the server what became of it. */
  async function once(send: Work, isDone: () => Promise<boolean>, finish: Work) {
    try {
      await send()
    } catch (error) {
      if (!(error instanceof TransportFailure)) throw error
      clearUp = async () => {
        isUnknown.value = true
        const isThrough = await isDone()
        isUnknown.value = false
        if (!isThrough) return false
        clearUp = undefined
        // The failure that the user was told of has turned out to be none.
        toast.close()
        await finish()
        return true
      }
      try {
        if (await clearUp()) return
      } catch (failure) {
        if (!isUnknown.value) throw failure
        error.untold = false
        await dialog.alert(UNKNOWN, '结果未知')
      }
      throw error
    }
    await finish()
  }

  /** Drops what was still to be asked. */
  function forget() {
    isUnknown.value = false
    clearUp = undefined
  }

  return { busy: computed(() => working.value > 0), isUnknown, run, fill, once, forget, isLeft: () => isLeft }
}
