import { reportUnexpected } from '@shared/server/failure'
import { fetchPost, shopServerBase } from '@shared/server/shopServer'

/** Deletes stored pictures, without waiting. Call it only after the save that dropped them. */
export function delPic(paths: string[]) {
  for (const stored of paths) {
    const path = stored.replace('API', 'api').replace(shopServerBase(), '/')
    fetchPost('TY01020', { path }).catch(reportUnexpected)
  }
}
