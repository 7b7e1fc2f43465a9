/*
 * Turns touches into a voice message: a press starts the host's recorder and a clock that counts
 * seconds, a move notes whether the finger has slid away, and a release sends the clip or drops
 * it. `running` guards the steps: it keeps a second press out, and a release does nothing once the
 * clock has ended the recording.
 */
import { reactive } from 'vue'
import { put } from '../../helpers/records'
import { nativeBridge } from '../../host/nativeBridge'

// In seconds.
const LONGEST = 30
const COUNT_DOWN = 10
/** How far up, in pixels. */
const CANCEL_DISTANCE = 80

/** A voice message, which the host records for as long as a finger is held down. */
export function useRecording(send: (clip: { blob: string; dur: number }) => unknown) {
  let startY = 0
  let clock: number | undefined

  function stop() {
    clearInterval(clock)
    recording.running = false
  }

  function cancel() {
    if (recording.running) nativeBridge.VoiceCancel()
    stop()
  }

  async function finish() {
    // Read before the wait, as a new press sets the seconds back to 0.
    const dur = recording.seconds * 1000
    stop()
    const audio = await nativeBridge.VoiceStop()
    if (audio) await send({ blob: `data:audio/amr;base64,${audio}`, dur })
  }

  const recording = reactive({
    running: false,
    seconds: 0,
    slidAway: false,
    get hint(): { text: string; urgent: boolean } {
      const left = LONGEST - this.seconds
      if (left < COUNT_DOWN) return { text: `${left}秒后,结束录音`, urgent: true }
      return { text: this.slidAway ? '手指松开,取消发送' : '手指上滑,取消发送', urgent: this.slidAway }
    },
    async press(y: number) {
      if (recording.running) return
      startY = y
      put(recording, { running: true, seconds: 0, slidAway: false })
      const mine = (clock = window.setInterval(() => ++recording.seconds === LONGEST && finish(), 1000))
      // A late refusal ends only the recording it belongs to; by then another press may have set a
      // new clock.
      if ((await nativeBridge.Voice()) === 'false' && clock === mine) stop()
    },
    move(y: number) {
      recording.slidAway = startY - y > CANCEL_DISTANCE
    },
    async release() {
      if (recording.running) await (recording.slidAway ? cancel() : finish())
    },
    cancel,
  })
  return recording
}
