/*
 * Stores print records by ID, lists them, and answers the two photo queries with fixed values once
 * a photo is given.
 */
import type { PrintRecord } from '../../../plugins/shared/server/shopApi'
import { refuse } from '../../core/http'
import { listPage } from '../../core/listQuery'
import { collection, upsert } from '../../core/world'
import { shopActions } from './server'

const printRecords = collection<PrintRecord>()

/**
 * Returns the photo itself, which is truthy, so the && below goes on to the fixed answer.
 */
const photoOf = (piccode?: string) => piccode || refuse('图片不能为空')

shopActions({
  TY03025: (record) => void upsert(printRecords, record as PrintRecord, ({ ID }) => ID),
  TY03026: (query) => listPage(printRecords, query),

  // Every photo shows the car that the host's own scanners offer.
  TY04055: ({ piccode }) => photoOf(piccode) && 'LSVNV2182E2100001',
  TY04056: ({ piccode }) => photoOf(piccode) && '浙A8K21F',
})
