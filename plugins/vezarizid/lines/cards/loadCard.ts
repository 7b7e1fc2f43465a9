import { unlessRefused } from '@shared/server/failure'
import { memberCardApi } from '@shop/cards/memberCardApi'
import type { CardInfo } from '@shop/cards/records'

/** A bill's card with its discounts. One that the server refuses prices nothing. */
export async function loadCard(ID?: string): Promise<CardInfo> {
  const found = ID && (await memberCardApi.getCardDetail({ ID }).catch(unlessRefused))
  return found && found !== 'refused' ? found : {}
}
