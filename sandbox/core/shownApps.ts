interface SampleAccount {
  account: string
  about: string
}

export interface ShownApp {
  name: string
  about: string
  loginPage: string
  /** What someone of the sample shop may do in it. Empty without an account. */
  workOf: (account: string) => string[]
  /** Accounts besides the roles of the sample shop. */
  accounts: SampleAccount[]
  /** Further ways in. */
  links: { text: string; href: string }[]
}

/** What the front page says of each app. An app's sandbox files add its accounts, what they may do, and its links. */
export const shownApps = {
  shop: {
    name: 'Ortav云 · the shop app',
    about: "A repair shop's whole day: cars, work orders, parts and money.",
    loginPage: 'plugins/vezarizid/login.html',
    workOf: () => [],
    accounts: [],
    links: [],
  } as ShownApp,
  staff: {
    name: 'Staffory · the employee app',
    about: 'Work records, points and daily reports.',
    loginPage: 'plugins/vezarizid/staffory/login.html',
    workOf: () => [],
    accounts: [],
    links: [],
  } as ShownApp,
  trade: {
    name: 'Partavo · the parts-trading app',
    about: 'Where workshops and parts dealers meet.',
    loginPage: 'plugins/master/login.html',
    workOf: () => [],
    accounts: [],
    links: [],
  } as ShownApp,
}
