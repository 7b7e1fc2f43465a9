import { reactive, shallowReactive } from 'vue'
import { latest, type Loader, type LoadState } from '../../helpers/async'
import { put } from '../../helpers/records'
import { Overtaken, reportUncaught, reportUnexpected } from '../../server/failure'
import type { Page } from '../../server/listQuery'

export interface PageRequest {
  /** From 1. */
  pageNo: number
  pageCount: number
}

/** What the views of a list need to know of it. */
export interface PagedList<Row> extends Loader {
  items: Row[]
  /** The page that the next load asks for. */
  pageNo: number
  /** As last reported; undefined for a list without totals. */
  total?: number
  /** The next page, after the first. */
  more: 'idle' | 'loading' | 'failed'
  isLoading: boolean
  noData: boolean
  /** Every row is in `items`. */
  isComplete: boolean
  /** Empties the list and loads page 1. */
  resetInit(): Promise<void>
  /**
   * Loads the pages anew, or only the first so many, while the rows stay. They also stay when that fails, and the user is
   * told.
   */
  reload(pages?: number): Promise<void>
  loadMore(): Promise<void>
  /** Takes out rows that the server no longer lists. */
  remove(matches: (row: Row) => boolean): void
}

/** How many pages a reload asks for at once. A browser has six connections, and the user's next tap needs one. */
const AT_ONCE = 4

/**
 * The one list engine: a composable, despite its name. A reply with a `total` is counted by it; one without ends the
 * list with its first short page. Nothing loads until `resetInit`. Only the newest request is ever answered.
 */
export function listPagingMixin<Row>(
  initData: (page: PageRequest) => Promise<Page<Row>>,
  pageCount = 10,
): PagedList<Row> {
  const ask = latest((pages: number[]) => Promise.all(pages.map((pageNo) => initData({ pageNo, pageCount }))))
  let reloading = false
  /** Rows removed since the last page came: the server's pages have moved up by as many. */
  let removed = 0

  function book(pageNo: number, { rows, total: counted }: Page<Row>, known = 0) {
    const received = rows ?? []
    // Some servers that did not count say 0.
    const total = received.length ? counted || undefined : counted
    for (const row of received.slice(known)) if (!list.items.includes(row)) list.items.push(row)
    removed = 0
    const isLast =
      total == null
        ? received.length < pageCount
        : !received.length || list.items.length >= total || pageNo * pageCount >= total
    put(list, { total, pageNo: pageNo + 1, isComplete: isLast, state: 'ready', more: 'idle' })
  }

  async function askUpTo(last: number) {
    const pages: Page<Row>[] = []
    while (pages.length < last) {
      const length = Math.min(AT_ONCE, last - pages.length)
      pages.push(...(await ask(Array.from({ length }, (_, index) => pages.length + index + 1))))
    }
    return pages
  }

  /** Whoever comes back to a row far down finds it where it was. */
  async function reload(last = Math.max(1, list.pageNo - 1)) {
    reloading = true
    if (list.state === 'failed' || list.noData) list.state = 'loading'
    try {
      const pages = await askUpTo(last)
      list.items = reactive([]) as Row[]
      for (const [index, page] of pages.entries()) {
        book(index + 1, page)
        if (list.isComplete) break
      }
    } catch (error) {
      if (error instanceof Overtaken) return
      if (list.state === 'loading') list.state = 'failed'
      if (list.more === 'loading') list.more = 'failed'
      reportUncaught(error)
    }
    reloading = false
  }

  async function loadMore() {
    if (list.state !== 'ready' || list.isComplete || list.more === 'loading') return
    list.more = 'loading'
    // The reload answers for this page as well.
    if (reloading) return
    const offset = Math.max(0, (list.pageNo - 1) * pageCount - removed)
    const pageNo = Math.floor(offset / pageCount) + 1
    try {
      const [page] = await ask([pageNo])
      book(pageNo, page!, offset % pageCount)
    } catch (error) {
      if (error instanceof Overtaken) return
      list.more = 'failed'
      reportUnexpected(error)
    }
  }

  function remove(matches: (row: Row) => boolean) {
    for (const row of list.items.filter(matches)) {
      list.items.splice(list.items.indexOf(row), 1)
      removed++
      if (list.total) list.total--
    }
  }

  const list: PagedList<Row> = shallowReactive({
    items: [],
    pageNo: 1,
    state: 'loading' as LoadState,
    more: 'idle' as const,
    isComplete: false,
    get isLoading() {
      return list.state === 'loading'
    },
    get noData() {
      return list.state === 'ready' && list.isComplete && !list.items.length
    },
    resetInit() {
      put(list, { items: [], pageNo: 1, total: undefined, isComplete: false, state: 'loading' })
      return reload()
    },
    reload,
    loadMore,
    remove,
  })
  return list
}
