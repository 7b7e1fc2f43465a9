import { type Screen, screenRoute } from '@shared/screens'

/** A route to a screen that serves several, which its props tell apart. */
export const routeWith = <Given extends object = object, Answer extends object = object>(
  props: object,
  path: string,
  screen: () => Promise<object>,
): Screen<Given, Answer> => ({ ...screenRoute<Given, Answer>(path, screen), props: { ...props } })
