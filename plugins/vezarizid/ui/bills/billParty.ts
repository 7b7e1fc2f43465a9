import { given, isOn } from '@shared/helpers/records'
import type { ClientHead, ClientRecord, ClientRow } from '../customers/records'

type Terms = Omit<ClientRecord['clientd'], 'ClientID' | 'EntInnerCode'>
type Balances = Omit<ClientRecord['clientinit'], 'AutoID' | 'ClientID' | 'EntInnerCode'>

/** A partner's record on one level, as bills read it. */
interface FlatParty extends ClientHead, Terms, Balances, ClientRecord {
  ClientID: string
  ClientOpenID: string
  ClientMainOpenID?: string
  /** The bill is to take this party into its head. */
  selected: boolean
}

/** The party of a bill: the row that was chosen, with the flat record over it. */
export type BillParty = FlatParty &
  Partial<Pick<ClientRow, 'LinkMan' | 'Mobile' | 'Tel' | 'ClientPriceType'>> & { ClientTypeName?: string }

export const partyId = (party?: Partial<BillParty>) => party?.ClientID || party?.clientd?.ClientID

const without = (part: object | undefined, ...keys: string[]) =>
  Object.fromEntries(Object.entries(part ?? {}).filter(([key]) => !keys.includes(key)))

/** Bills also send the record's parts back under these names. */
const repeatedName = (key: string) => (key === 'shared' ? 'ShareD' : key.charAt(0).toUpperCase() + key.slice(1))

export function flattenParty({ master, ...parts }: ClientRecord): FlatParty {
  const repeated = Object.fromEntries(Object.entries(parts).map(([key, part]) => [repeatedName(key), part]))
  const head = {
    ...master,
    ...(without(parts.clientd, 'ClientID', 'EntInnerCode') as Terms),
    ...(without(parts.clientinit, 'AutoID', 'ClientID', 'EntInnerCode') as Balances),
  }
  return {
    ...parts,
    ...repeated,
    ...head,
    master: head,
    ClientID: master.ID,
    ClientOpenID: master.OpenID,
    ClientMainOpenID: master.MainOpenID,
    selected: true,
  }
}

/** The contact as a picker's row would give it now: the record itself has it only among its `links`. */
export function contactFields({ links = [] }: ClientRecord) {
  const { LinkMan = '', Mobile = '', Tel = '' } = given(links.find(({ FlagMain }) => isOn(FlagMain)) ?? links[0])
  return { LinkMan, Mobile, Tel }
}
