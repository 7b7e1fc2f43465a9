/*
 * Adds the sent entries to a shortage book after checking the caller's right; `partOf` runs for
 * all of them first, so that a throw there leaves the book untouched.
 */
import type { Fields } from '../../../core/http'
import { collection } from '../../../core/world'
import { partOf } from '../parts/catalogue'
import { requireRight, Right, shopActions } from '../server'

const shortageBook = collection<Fields>()

shopActions({
  KC08002(sent, caller) {
    const entries = sent as Fields[]
    requireRight(caller, 1158, Right.open)
    for (const { PartID } of entries) partOf(PartID)
    shortageBook.push(...entries)
  },
})
