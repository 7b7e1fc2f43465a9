/**
 * Computes MD5 without a library: the text's bytes are padded to whole 64-byte blocks, each block
 * is worked into four state words that carry over to the next, and the words are written out low
 * byte first. Sums are cut to 32 bits with `| 0`, so a word may be negative until the output masks
 * it into bytes.
 */
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Array.from({ length: 64 }, (_, step) => Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32))

type State = [number, number, number, number]

function padded(text: string) {
  const message = new TextEncoder().encode(text)
  // Leaves room for the 0x80 byte and the 8-byte length: 55 bytes still fit into 64, while 56 give
  // ((64 >>> 6) + 1) * 64 = 128.
  const bytes = new Uint8Array((((message.length + 8) >>> 6) + 1) * 64)
  bytes.set(message)
  bytes[message.length] = 0x80
  const view = new DataView(bytes.buffer)
  // The length counts bits, low word first. `<< 3` loses the top three bits, which `>>> 29` keeps
  // in the high word.
  view.setUint32(bytes.length - 8, message.length << 3, true)
  view.setUint32(bytes.length - 4, message.length >>> 29, true)
  return view
}

/** What a step mixes in, and which word of the block it reads. */
function round(step: number, b: number, c: number, d: number): [number, number] {
  if (step < 16) return [(b & c) | (~b & d), step]
  if (step < 32) return [(d & b) | (~d & c), 5 * step + 1]
  if (step < 48) return [b ^ c ^ d, 3 * step + 5]
  return [c ^ (b | ~d), 7 * step]
}

function digestBlock(state: State, message: DataView, offset: number): State {
  let [a, b, c, d] = state
  for (let step = 0; step < 64; step++) {
    const [mixed, word] = round(step, b, c, d)
    const sum = (a + mixed + SINES[step]! + message.getUint32(offset + (word % 16) * 4, true)) | 0
    // Each 16 steps share four shifts in rotation: step 21 takes index 1 * 4 + 1, which is 9.
    const shift = SHIFTS[(step >> 4) * 4 + (step % 4)]!
    ;[a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0]
  }
  return [(state[0] + a) | 0, (state[1] + b) | 0, (state[2] + c) | 0, (state[3] + d) | 0]
}

/** The MD5 digest (RFC 1321) of the text's UTF-8 bytes, in lower-case hexadecimal. */
export function md5(text: string): string {
  const message = padded(text)
  let state: State = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]
  for (let offset = 0; offset < message.byteLength; offset += 64) state = digestBlock(state, message, offset)
  const bytes = state.flatMap((word) => [0, 8, 16, 24].map((shift) => (word >>> shift) & 0xff))
  return bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')
}
