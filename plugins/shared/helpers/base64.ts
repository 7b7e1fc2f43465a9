/** Base64 of a text's UTF-8 bytes. */
export const base64 = {
  encode: (text: string) =>
    btoa(Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte)).join('')),
  decode: (code: string) => new TextDecoder().decode(Uint8Array.from(atob(code), (byte) => byte.charCodeAt(0))),
}
