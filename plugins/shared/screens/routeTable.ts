import type { Component } from 'vue'
import type { RouteMeta, RouteRecordRaw, RouteRecordSingleView } from 'vue-router'
import type { Handed } from './query'

declare module 'vue-router' {
  interface RouteMeta {
    /** The function whose "open" right the screen needs. */
    funCode?: number
    /**
     * The same for a screen that is opened by its address: one of these rights is enough, and without any it is open to
     * all. Where a screen of ours leads there, that one has asked for what is needed.
     */
    addressFunCodes?: readonly number[]
    /** A tab of the bottom bar. The tabs share one place in the pile and stay alive side by side. */
    tab?: boolean
    /** Entering it starts the stored page stack anew. */
    root?: boolean
    standIn?: boolean
    /** Query keys that count only from our own screens: they travel in memory, and a typed address can't set them. */
    trusted?: readonly string[]
  }
}

declare const TYPES: unique symbol

/** A row of a route table, which also says what its screen is opened with and what it hands back. */
export interface Screen<Given extends object = object, Answer extends object = object> extends RouteRecordSingleView {
  readonly [TYPES]?: (given: Given) => Answer
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type AnyScreen = Screen<any, any>

/** What any screen may be opened with besides: what its answer is for, and what it finds as `handed` at first. */
export interface Opening {
  paramName?: string
  extra?: string
  isSelector?: boolean
  temp?: Handed
  routerType?: string
}

/** A screen, named after its path. Its code is fetched when it is first opened. */
export const screenRoute = <Given extends object = object, Answer extends object = object>(
  path: string,
  component: () => Promise<object>,
  meta?: RouteRecordRaw['meta'],
): Screen<Given, Answer> => ({ path, name: path.slice(1), component: component as () => Promise<Component>, meta })

/** For a screen that checks the rights itself, such as an approval page: a bill's own approvers may always open it. */
export const ASKED_BY_PAGE: RouteMeta = { addressFunCodes: [] }

/** One screen under several paths, each with what the screen is then `of`. */
export function screenRoutes<Of extends string, Given extends object = object, Answer extends object = object>(
  component: () => Promise<Component>,
  paths: Record<Of, string>,
  meta: Partial<Record<Of, RouteMeta>> = {},
) {
  const rows = {} as Record<Of, Screen<Given, Answer>>
  for (const name in paths)
    rows[name] = { ...screenRoute<Given, Answer>(paths[name], component, meta[name]), props: { of: name } }
  return rows
}

/** A plain page for a path that has no screen. It gives way to a real route of that path. */
export const standIn = (path: string, title?: string): RouteRecordRaw => ({
  path,
  component: () => import('./NotBuilt.vue'),
  props: { title },
  meta: { standIn: true },
})

export const samePath = (a: string | undefined, b: string) => a?.toLowerCase() === b.toLowerCase()

const pathsOf = ({ path, alias = [] }: RouteRecordRaw) => [path, alias].flat().map((one) => one.toLowerCase())

/** Drops the stand-ins of paths that are taken, and refuses twins: the router would silently keep only one of them. */
export function routeTable(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  const taken = new Set<unknown>()
  const real = routes.filter(({ meta }) => !meta?.standIn)
  for (const key of real.flatMap((route) => [...pathsOf(route), ...(route.name ? [route.name] : [])])) {
    if (taken.has(key)) throw new Error(`Two routes are called ${String(key)}.`)
    taken.add(key)
  }
  const standIns = routes.filter((route) => route.meta?.standIn && !taken.has(route.path.toLowerCase()))
  return [...real, ...standIns]
}
