/** What the card list is narrowed by. An empty field asks for nothing. */
export const noCardConditions = () => ({
  ClientID: '',
  ClientName: '',
  ClientCode: '',
  CardTypeID: '',
  CardTypeName: '',
  OpenCardDate: '',
  EndDate: '',
  EntInnerCode: '',
  EntName: '',
  FlagState: '',
  FlagStateName: '',
  Remark: '',
})

export type CardConditions = ReturnType<typeof noCardConditions>
