export const CHECK_REQUIRED = '请检查必填项'

/** The `rules` of a form whose named rows must be filled. */
export const required = (...names: string[]) => Object.fromEntries(names.map((name) => [name, { required: true }]))
