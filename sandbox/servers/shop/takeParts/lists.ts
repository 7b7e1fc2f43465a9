/*
 * Lists the settled bills of kind 10306, or nothing if `kinds` lacks it.
 */
import { billList, kinds } from '../books'
import { shopActions } from '../server'

const TAKE_PARTS = 10306

shopActions({ FW06009: billList(() => kinds.get(TAKE_PARTS)?.settled() ?? []) })
