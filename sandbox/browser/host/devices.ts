/**
 * Plays the devices of a host in the browser: a camera that draws numbered pictures, a scanner
 * that prompts, and a busy bar.
 */
let photosTaken = 0

/** A drawn picture, as Base64 JPEG. */
export function photo(): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 360 })
  const paper = canvas.getContext('2d')!
  // Hues step by 47 degrees: 200, 247, 294 and so on. The count goes up here, so the first caption
  // reads 1.
  paper.fillStyle = `hsl(${(200 + 47 * photosTaken++) % 360}, 35%, 55%)`
  paper.fillRect(0, 0, 480, 360)
  Object.assign(paper, { fillStyle: '#fff', font: '56px sans-serif', textAlign: 'center' })
  paper.fillText(`照片 ${photosTaken}`, 240, 200)
  // Drops the data URL's prefix up to the comma.
  return canvas.toDataURL('image/jpeg', 0.6).split(',')[1]!
}

/** A scanner: the person at the sandbox types what it would have read. */
export const scan = (question: string, sample: string) => prompt(`沙盒扫描：${question}`, sample) ?? ''

const busySign = document.createElement('div')
busySign.style.cssText =
  'position:fixed;z-index:99999;top:0;left:0;width:100%;height:3px;background:#f59e0b;transform-origin:0;pointer-events:none'

export function showBusySign() {
  // Appending the one shared element again only moves it, so a single hide is enough after several
  // shows.
  document.body.append(busySign)
  busySign.animate({ transform: ['scaleX(0)', 'scaleX(1)'] }, { duration: 900, iterations: Infinity })
}

export const hideBusySign = () => busySign.remove()
