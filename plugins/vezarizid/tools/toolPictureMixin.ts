import { reportUnexpected } from '@shared/server/failure'
import { shallowReactive, watch } from 'vue'
import { tiesToolsToBills } from './edition'
import { toolApi } from './toolApi'

async function picturesOf(BillID: string) {
  return (await toolApi.getToolPic({ BillID })).flatMap(({ ImagePath }) => ImagePath || [])
}

/**
 * A composable, despite its name: the pictures of the tools on show, by tool. They are kept beside the lines, so their
 * arrival changes no bill.
 */
export function toolPictureMixin(toolIds: () => string[]) {
  const pictures = shallowReactive(new Map<string, string[]>())

  async function getToolPic(ids: string[]) {
    const missing = [...new Set(ids)].filter((id) => !pictures.has(id))
    const found = await Promise.all(missing.map(picturesOf))
    missing.forEach((id, index) => pictures.set(id, found[index]!))
  }

  if (tiesToolsToBills()) watch(toolIds, (ids) => getToolPic(ids).catch(reportUnexpected), { immediate: true })
  return pictures
}
