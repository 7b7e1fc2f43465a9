// The host's protected storage: encrypted, with a key that the page can use but not read.
const STORE = 'secrets'
const KEY = ':key'

const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

let database: Promise<IDBDatabase> | undefined

function open() {
  const request = indexedDB.open('sandbox-host')
  request.onupgradeneeded = () => request.result.createObjectStore(STORE)
  return settled(request)
}

/** Waits for the whole transaction: the page may be left right after. */
async function inStore<T>(work: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const transaction = (await (database ??= open())).transaction(STORE, 'readwrite')
  const [result] = await Promise.all([
    settled(work(transaction.objectStore(STORE))),
    new Promise((done) => (transaction.oncomplete = done)),
  ])
  return result
}

async function cipherKey(): Promise<CryptoKey> {
  const known = await inStore((store) => store.get(KEY))
  if (known) return known
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  await inStore((store) => store.put(key, KEY))
  return key
}

// Browsers offer no cipher on a plain-http address other than localhost, such as a phone's view of the sandbox.
const canEncrypt = !!crypto.subtle

async function seal(value: string) {
  if (!canEncrypt) return value
  const iv = crypto.getRandomValues(new Uint8Array(12))
  return {
    iv,
    sealed: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await cipherKey(), new TextEncoder().encode(value)),
  }
}

async function unseal(kept: Awaited<ReturnType<typeof seal>> = '') {
  if (typeof kept === 'string') return kept
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv: kept.iv }, await cipherKey(), kept.sealed),
  )
}

let queue: Promise<unknown> = Promise.resolve()

/** One operation at a time, in the order asked. */
function inTurn<T>(work: () => Promise<T>) {
  const result = queue.then(work)
  queue = result.catch(() => {})
  return result
}

export const vault = {
  get: (name: string) => inTurn(async () => unseal(await inStore((store) => store.get(name)))),
  set: (name: string, value: string) =>
    inTurn(() => seal(value).then((kept) => inStore((store) => store.put(kept, name)))),
  remove: (name: string) => inTurn(() => inStore((store) => store.delete(name))),
  clear: () => inTurn(() => inStore((store) => store.clear())),
}
