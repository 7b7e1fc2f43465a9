import { latest } from '@shared/helpers/async'
import { Refusal } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import type { MenuPlace } from '@shared/session/records'
import type { Stored } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import { shallowReactive } from 'vue'
import { appConfig } from '../appConfig'
import { shopStored } from '../stored'
import { byPosition, getRightNew } from './launcherRule'
import { menuDetailList, type MenuEntry, showIndex, topIndex } from './menuTable'

export const MOST_SHORTCUTS = 4

/** How servers say that a file is missing. */
const NO_FILE = /不存在|找不到|[未能有]找到|not (found|exist|find)|no such/i

const catalogue = new Map(menuDetailList.map((entry) => [entry.id, entry]))

const placeOf = ({ id, parentid, state, ind }: MenuEntry): MenuPlace => ({ id, parentid, state, ind })
const reduceMenuData = (entries: readonly MenuEntry[]) =>
  entries.map((entry) => ({ ...placeOf(entry), name: entry.name }))

/** Full entries in the saved order. Ids that the catalogue lacks drop out. */
const extendMenuData = (places: readonly MenuPlace[]): MenuEntry[] =>
  places.flatMap((place) => {
    const entry = catalogue.get(place?.id)
    return entry ? [{ ...entry, state: Number(place.state), ind: Number(place.ind) }] : []
  })

/** Entries without a place keep their own, or take `otherwise`. */
function placed(entries: readonly MenuEntry[], places: readonly MenuPlace[], otherwise?: { state: 0 }): MenuEntry[] {
  const saved = new Map(extendMenuData(places).map((entry) => [entry.id, entry]))
  return entries.map((entry) => saved.get(entry.id) ?? { ...entry, ...otherwise })
}

/** The named entries are on, in this order; all others are off. */
const arrangedAs = (names: string[]) =>
  menuDetailList
    .map((entry) =>
      names.includes(entry.name) ? { ...entry, state: 1, ind: names.indexOf(entry.name) } : { ...entry, state: 0 },
    )
    .sort(byPosition)

interface ArrangementKind {
  slot(): Stored<MenuPlace[]>
  /** The middle of the server file's name. */
  stem(): string
  /** For an operator without a file on the server, and until the server has answered. */
  defaults(): MenuEntry[]
  /** For entries that the operator's file does not name, on a phone that has no arrangement yet. */
  unnamed(): readonly MenuEntry[]
  /** For entries that the saved list lacks, on the menu screens. */
  unsaved?: { state: 0 }
}

/** Which entries an operator has on, in which order: kept on the phone, and in a file on the shop server. */
function arrangement({ slot, stem, defaults, unnamed, unsaved }: ArrangementKind) {
  function file() {
    const Path = `${stored.loginMess.get()?.OperatorID}${stem()}${appConfig.menuDetailListVersion}`
    return { FileName: `${Path}.json`, Path }
  }

  /** Empty when there is no file. Any other refusal must reject, or the defaults would be written over the file. */
  async function readFile(): Promise<MenuPlace[]> {
    const reply = await loginApi.getMenuData(file())
    if (reply.code && !NO_FILE.test(String(reply.msg))) throw new Refusal(String(reply.msg ?? ''), reply)
    return Array.isArray(reply.menuDetailList) ? reply.menuDetailList : []
  }

  const writeFile = (entries: readonly MenuEntry[]) =>
    loginApi.setMenuData({ ...file(), Content: { menuDetailList: entries.map(placeOf) } })

  function keep(entries: readonly MenuEntry[]) {
    store.entries = entries
    slot().set(reduceMenuData(entries))
  }

  const readLatest = latest(readFile)
  const wholeTable = (places: readonly MenuPlace[]) => placed(menuDetailList, places, unsaved)

  const store = shallowReactive({
    /** What the home screen shows from. */
    entries: [] as readonly MenuEntry[],

    isStored: () => Boolean(slot().get()?.length),

    /** Takes the arrangement from the phone. */
    restore() {
      store.entries = store.isStored() ? extendMenuData(slot().get()!) : defaults()
    },

    /** Takes it from the server, and gives an operator without a file the defaults. */
    async load() {
      const places = await readLatest()
      const known = store.isStored() ? store.entries : unnamed()
      keep(places.length ? placed(known, places) : defaults())
      if (!places.length) await writeFile(store.entries)
    },

    /** The whole catalogue as the phone has it arranged. */
    storedTable: () => wholeTable(slot().get() ?? store.entries),

    /** The whole catalogue as the server has it arranged. */
    async savedTable(): Promise<MenuEntry[]> {
      const places = store.isStored() ? await readFile() : []
      return places.length ? wholeTable(places) : store.storedTable()
    },

    /** Saves on the server first, and on the phone only when that has succeeded. */
    async save(entries: readonly MenuEntry[]) {
      await writeFile(entries)
      readLatest.cancel()
      keep(entries)
    },
  })
  return store
}

/** Two editions have top shortcuts of their own. */
function editionSuffix() {
  const edition = stored.ProductVersion.get()
  return edition === 'delmora' || edition === 'garviolt' ? edition : ''
}

const defaultShortcuts = () => arrangedAs(topIndex[editionSuffix()])

export const launcherMenu = arrangement({
  slot: () => stored.menudetail_list,
  stem: () => '_menudata',
  defaults: () => arrangedAs(showIndex),
  unnamed: () => menuDetailList,
})

export const topMenu = arrangement({
  slot: () => shopStored.menu_top(editionSuffix()),
  stem: () => `_menu_top${editionSuffix()}`,
  defaults: defaultShortcuts,
  unnamed: defaultShortcuts,
  unsaved: { state: 0 },
})

export const { load: getMenuData, save: setMenuData } = launcherMenu
export const { load: getMenuTop, save: setMenuDataTop } = topMenu

export const topShortcuts = () =>
  topMenu.entries
    .filter(({ state }) => state === 1)
    .slice(0, MOST_SHORTCUTS)
    .filter((entry) => getRightNew(entry, 'home'))
    .sort(byPosition)
