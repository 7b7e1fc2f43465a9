// Red, green and blue of six inks that are equally strong to the eye.
export const BLUE = '37, 104, 214'
export const TEAL = '10, 134, 152'
export const GREEN = '24, 140, 88'
export const AMBER = '196, 108, 14'
export const CORAL = '212, 76, 70'
export const VIOLET = '116, 84, 208'
