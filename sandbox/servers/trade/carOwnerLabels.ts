/*
 * Answers a signed query for the labels that one operator has on a set of car owners.
 */
import { refuse } from '../../core/http'
import { md5, settings } from '../../core/settings'
import { collection } from '../../core/world'
import { openTradeActions } from './server'

/** `type`: "0" a label, "1" the steward's remark, "2" a pin. */
const carOwnerLabels = collection<{ operatorId: string; carOwnerId: string; type: string; remarks?: string }>()

openTradeActions({
  'v1/api/kfManager/carOwner/getMyCarOwnerLabelList'({ operatorId, carOwnerId = '', currTime, checkSum }) {
    // The checksum covers key, time and mix-in joined in exactly this order, and a mismatch is
    // refused before any label is read.
    if (checkSum !== md5(settings.uploadAppKey + currTime + settings.uploadMixIn)) refuse('签名错误', { code: 403 })
    // Several owners arrive as one text separated by commas.
    const owners: string[] = carOwnerId.split(',')
    return carOwnerLabels.filter((label) => label.operatorId === operatorId && owners.includes(label.carOwnerId))
  },
})
