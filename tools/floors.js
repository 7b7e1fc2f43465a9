import { dirname, relative, resolve } from 'node:path'

const folderOfApp = (/** @type {string} */ folder) => resolve(import.meta.dirname, '../plugins', folder)

/** The floors of each app, lowest first. Every other folder is a trade, and stands on top of them all. */
const APPS = [
  {
    name: 'shop',
    folder: folderOfApp('vezarizid'),
    floors: ['core', 'pricing', 'bills', 'customers', 'suppliers', 'parts', 'lines', 'settle', 'tools', 'service'],
    tradesInCore: /^core\/(home|performance|demo)\b/,
  },
  {
    name: 'trade',
    folder: folderOfApp('master'),
    floors: ['core', 'catalogue', 'mall'],
    tradesInCore: /^core\/work\b/,
  },
]

const appOf = (/** @type {string} */ file) => APPS.find(({ folder }) => file.startsWith(`${folder}/`))

/** Action tables and record types: anybody may import them, so they pull in no screen and no rule. */
const LENT = /(Api|[rR]ecords)(\.ts)?$/

/**
 * @param {(typeof APPS)[number]} app
 * @param {string} path from the app's folder
 */
function placeOf({ floors, tradesInCore }, path) {
  const folder = tradesInCore.exec(path)?.[0] ?? path.split('/')[0] ?? ''
  return { folder, floor: floors.includes(folder) ? floors.indexOf(folder) : floors.length }
}

/**
 * The app and the floor or trade that a file belongs to; what anybody may import counts as `core`.
 * @param {string} file
 */
export function homeOf(file) {
  const app = appOf(file)
  if (!app) return undefined
  const path = relative(app.folder, file)
  return { app: app.name, folder: LENT.test(path) ? 'core' : placeOf(app, path).folder }
}

/**
 * @param {(typeof APPS)[number]} app
 * @param {string} from
 * @param {string} to
 * @param {boolean} typesOnly
 */
function objection(app, from, to, typesOnly) {
  if (to.startsWith('..') || LENT.test(to)) return
  const [here, there] = [placeOf(app, from), placeOf(app, to)]
  if (LENT.test(from) && !typesOnly && there.folder !== 'core')
    return 'Anybody may import this file, so it imports only `shared`, `core`, records and types.'
  if (here.folder !== there.folder && here.floor <= there.floor)
    return `${here.folder} does not stand on ${there.folder}. Open its screen by route, or move the piece to a floor.`
}

/** @type {import('eslint').Rule.RuleModule} */
export const floors = {
  create(context) {
    const app = appOf(context.filename)
    if (!app) return {}
    const check = (/** @type {any} */ { source, importKind, exportKind }) => {
      const named = String(source?.value)
        .replace(/^@shop/, folderOfApp('vezarizid'))
        .replace(/^@staff/, folderOfApp('vezarizid/staffory'))
        .replace(/^@trade/, folderOfApp('master'))
      if (!/^[./]/.test(named)) return
      const from = relative(app.folder, context.filename)
      const to = relative(app.folder, resolve(dirname(context.filename), named))
      const message = objection(app, from, to, (importKind ?? exportKind) === 'type')
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
