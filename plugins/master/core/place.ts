/** A province as the mall stores it: the four municipalities lose their "市". */
export const muni = (province: string) => province.replace(/^(北京|天津|上海|重庆)市$/, '$1')
