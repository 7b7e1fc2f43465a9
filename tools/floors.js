import { dirname, relative, resolve } from 'node:path'

const SHOP = resolve(import.meta.dirname, '../plugins/vezarizid')

/** The shop app's floors, lowest first. Every other folder is a trade, and stands on top of them all. */
const FLOORS = ['core', 'pricing', 'bills', 'customers', 'suppliers', 'parts', 'lines', 'settle', 'tools', 'service']
const TRADES_IN_CORE = /^core\/(home|performance|demo)\b/

/** Action tables and record types: anybody may import them, so they pull in no screen and no rule. */
const LENT = /(Api|[rR]ecords)(\.ts)?$/

/** @param {string} path from the shop app's folder */
function placeOf(path) {
  const folder = TRADES_IN_CORE.exec(path)?.[0] ?? path.split('/')[0] ?? ''
  return { folder, floor: FLOORS.includes(folder) ? FLOORS.indexOf(folder) : FLOORS.length }
}

/**
 * The floor or trade that a file of the shop app belongs to; what anybody may import counts as `core`.
 * @param {string} file
 */
export function shopFolderOf(file) {
  const path = relative(SHOP, file)
  if (path.startsWith('..')) return undefined
  return LENT.test(path) ? 'core' : placeOf(path).folder
}

/**
 * @param {string} from
 * @param {string} to
 * @param {boolean} typesOnly
 */
function objection(from, to, typesOnly) {
  if (to.startsWith('..') || LENT.test(to)) return
  const [here, there] = [placeOf(from), placeOf(to)]
  if (LENT.test(from) && !typesOnly && there.folder !== 'core')
    return 'Anybody may import this file, so it imports only `shared`, `core`, records and types.'
  if (here.folder !== there.folder && here.floor <= there.floor)
    return `${here.folder} does not stand on ${there.folder}. Open its screen by route, or move the piece to a floor.`
}

/** @type {import('eslint').Rule.RuleModule} */
export const floors = {
  create(context) {
    /** @param {any} node */
    function check({ source, importKind, exportKind }) {
      const named = String(source?.value)
        .replace(/^@shop/, SHOP)
        .replace(/^@staff/, `${SHOP}/staffory`)
      if (!/^[./]/.test(named)) return
      const to = relative(SHOP, resolve(dirname(context.filename), named))
      const message = objection(relative(SHOP, context.filename), to, (importKind ?? exportKind) === 'type')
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
