import * as dates from '@shared/chat/dates'
import * as notificationTexts from '@shared/chat/notificationTexts'
import * as texts from '@shared/chat/texts'

const mergeObject = <A, B extends object>(a: A, b: B): NonNullable<A> & B =>
  Object.assign(Object.create(null), typeof a === 'object' ? a : undefined, b)

/** Sets the fields that the source has a value for. */
const mergeReactiveObject = <Target extends object>(target: Target, source: Partial<Target>): Target =>
  Object.assign(target, Object.fromEntries(Object.entries(source).filter(([, value]) => value !== undefined)))

/** The plain functions that the chat screens share with the store. */
export const imUtil = {
  ...texts,
  ...dates,
  ...notificationTexts,
  mergeObject,
  mergeReactiveObject,
  mergeVueObject: mergeReactiveObject,
}
