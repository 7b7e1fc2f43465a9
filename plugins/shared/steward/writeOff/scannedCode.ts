/** The screen that writes a scanned code off. An address stands for a service order. */
export const writeOffOf = (scanned: string) =>
  scanned.includes('http')
    ? { path: '/cancelZNFW', query: { code: scanned.split('=')[1] ?? '' } }
    : { path: '/cancelCoupon', query: { code: scanned } }
