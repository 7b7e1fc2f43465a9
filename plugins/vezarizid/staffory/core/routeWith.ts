import { screenRoute } from '@shared/screens'
import type { RouteRecordRaw } from 'vue-router'

/** A route to a screen that serves several, which its props tell apart. */
export const routeWith = (props: object, ...route: Parameters<typeof screenRoute>) =>
  ({ ...screenRoute(...route), props }) as RouteRecordRaw
