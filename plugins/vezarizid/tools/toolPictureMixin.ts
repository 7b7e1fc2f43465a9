import { reportUnexpected } from '@shared/server/failure'
import { shallowReactive } from 'vue'
import { tiesToolsToBills } from './edition'
import { toolApi } from './toolApi'

async function picturesOf(BillID: string) {
  return (await toolApi.getToolPic({ BillID })).flatMap(({ ImagePath }) => ImagePath || [])
}

/**
 * A composable, despite its name: the pictures of the tools on show, by tool. They are kept beside the lines, so their
 * arrival changes no bill.
 */
export function toolPictureMixin() {
  const pictures = shallowReactive(new Map<string, string[]>())

  async function load(ids: string[]) {
    const found = await Promise.all(ids.map(picturesOf))
    ids.forEach((id, index) => pictures.set(id, found[index]!))
  }

  return {
    pictures,
    /** Also asks for tools whose pictures are there. */
    getToolPic(ids: string[]) {
      if (tiesToolsToBills()) load([...new Set(ids)]).catch(reportUnexpected)
    },
  }
}
