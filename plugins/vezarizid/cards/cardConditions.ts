import { blanks } from '@shared/helpers/records'
import { sends } from '@shared/ui/conditions/conditions'

/** What the card list is narrowed by. An empty field asks for nothing. */
export const noCardConditions = () => ({
  ...blanks('ClientID', 'ClientName', 'ClientCode', 'CardTypeID', 'CardTypeName', 'OpenCardDate', 'EndDate'),
  ...blanks('EntInnerCode', 'EntName', 'FlagState', 'FlagStateName', 'Remark'),
})

export type CardConditions = ReturnType<typeof noCardConditions>

const SENT = [
  sends('EntInnerCode', '='),
  sends('ClientID', '='),
  sends('ClientCode', '%_%'),
  sends('CardTypeID', '='),
  sends('FlagState', '='),
  sends('OpenCardDate', '>', 'date'),
  sends('EndDate', '>', 'date'),
  sends('Remark', '%_%', 'string', 'A.Remark'),
]

export const asRequested = (conditions: CardConditions) => SENT.flatMap((send) => send(conditions))
