import { plainMobile } from '../form/typedNumbers'
import { tidyPlate } from '../keyboards/plateEngine'

/** What is looked for. People paste a mobile in groups and a plate with a dot, and the servers know neither so. */
export function searchText(typed: string) {
  const text = plainMobile(typed.trim())
  // Without a province it may be a part's number.
  return /^[\u4e00-\u9fff]/.test(text) ? tidyPlate(text) : text
}
