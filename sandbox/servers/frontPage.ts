/*
 * Renders the sandbox's front page and three small routes beside it: the outbox as data and two
 * sample legal texts. Small functions turn the sample people, the apps' entries and the approval
 * rules into HTML strings, and the route for `/` sets these into one page. They run at each
 * request, so changed names and accounts that other server files add show on the next load. The
 * finished page then polls the outbox by itself.
 */
import { menuDetailList } from '../../plugins/vezarizid/core/menus/menuTable'
import { grouped } from '../core/grouped'
import { Content, route } from '../core/http'
import { type ShownApp, shownApps } from '../core/shownApps'
import { outbox } from '../core/world'
import { shopLaunch, WAITING_LOGIN } from './shop/account'
import { APPROVAL_LIMIT, APPROVED_TYPES } from './shop/approval'
import { authorisers } from './shop/authorisers'
import { approvers } from './shop/expenses/claims'
import { people, type Person, SAMPLE_PASSWORD } from './shop/people'

/**
 * The keys are what to type at the prompt, so each must match what the sample data knows. The
 * values are HTML.
 */
const SCANS = {
  浙A8K21F: "A regular's plate, for the camera on the shop app's home. An unknown plate starts a new car.",
  LSVNV2182E2100001: 'A VIN that fits two models.',
  [WAITING_LOGIN]: "Another client's login code, for 扫码登录 in the home's menu.",
  YHQ50: 'A coupon, for 优惠券核销. <code>YHQ20</code> has expired.',
  'http://wx/?code=FW1001': "A service bought on WeChat, for 优惠券核销 in the parts-trading app's 客户管家.",
}

const DEMO = { text: 'A list and its form', href: shopLaunch('/carListDemo') }

const UNLINKED_IN_SHOP = {
  '/renewalInfo': 'Insurance renewal',
  '/openCardSuccess': 'Card opened',
  '/rechargeSuccess': 'Card recharged',
  '/workShopBill': 'Workshop bill',
  '/majorWorkShopBill': 'Workshop bill of a full repair',
  '/workShopSet': 'Workshop settings',
  '/repairHistory': 'Repair history',
  '/partSelectorClient': "A customer's parts",
  '/yearReport': 'The year in figures',
  '/pleaseEditPart': 'Line of a transfer request',
  '/inEditPart': 'Line of an incoming transfer',
}

/**
 * These paths go behind the `#` of the trading app's page. The front page speaks of "the last
 * three", so their number and their place at the end of `UNLINKED` must agree with that sentence.
 */
const UNLINKED_IN_TRADE = {
  '/supplierGoodsDetail': "A supplier's goods",
  '/vinQuery': 'Search by VIN',
  '/bjOrderDetail': 'Order from a quotation',
}

const UNLINKED = [
  ...Object.entries(UNLINKED_IN_SHOP).map(([path, text]) => ({ text, href: shopLaunch(path) })),
  ...Object.entries(UNLINKED_IN_TRADE).map(([path, text]) => ({ text, href: `plugins/master/index.html#${path}` })),
]

/**
 * On narrow screens the table's head is hidden, and each cell names its app from its `data-app`
 * attribute instead. `roleTable` must therefore set that attribute on every cell.
 */
const STYLE = `
  body { max-width: 860px; margin: 0 auto; padding: 32px 16px; background: #f3f5f8; color: #1c2333;
    font: 15px/1.55 system-ui, sans-serif }
  h1 { margin: 0; font-size: 26px }
  h2 { margin: 0; font-size: 17px }
  p { margin: 4px 0 12px; color: #566074 }
  .apps { display: grid; grid-template-columns: repeat(auto-fit, minmax(250px, 1fr)); column-gap: 14px }
  section { margin-top: 14px; padding: 18px 20px; border-radius: 12px; background: #fff }
  dl { display: grid; grid-template-columns: fit-content(40%) 1fr; gap: 6px 14px; margin: 16px 0 0 }
  dl:empty { display: none }
  dt { overflow-wrap: anywhere }
  dd { margin: 0; color: #566074 }
  code { padding: 2px 6px; border-radius: 6px; background: #e9f1fd; color: #1552b3 }
  a { display: inline-block; margin-right: 14px; padding: 9px 0; color: #1a66d9; text-decoration: none }
  .open { padding: 9px 26px; border-radius: 22px; background: #1a66d9; color: #fff }
  table { width: 100%; border-collapse: collapse }
  th, td { padding: 10px 12px 10px 0; border-top: 1px solid #e6e9ef; text-align: left; vertical-align: top }
  thead th { border: 0; color: #566074; font-weight: normal }
  tbody th { font-weight: normal; white-space: nowrap }
  td { width: 28% }
  @media (max-width: 640px) {
    thead { display: none }
    tr { display: block; padding: 10px 0; border-top: 1px solid #e6e9ef }
    th, td { display: block; width: auto; padding: 2px 0; border: 0 }
    td::before { content: attr(data-app) ': '; color: #566074 }
  }
  #outbox { margin: 0; white-space: pre-line }`

/**
 * Title and body go in as HTML, so callers escape what people may have typed. The empty `data:`
 * icon keeps the browser from asking the server for a favicon.
 */
const page = (title: string, body: string) =>
  new Content(
    'text/html; charset=utf-8',
    `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width, initial-scale=1">
    <link rel="icon" href="data:,"><title>${title}</title><style>${STYLE}</style><h1>${title}</h1>${body}`,
  )

const link = ({ text, href }: ShownApp['links'][number]) => `<a href="${href}">${text}</a>`

/**
 * Neither half is escaped, because meanings may carry markup, such as the `<br>` from
 * `otherAccounts`. Without entries the result is a bare `<dl></dl>`; whitespace inside could keep
 * the `dl:empty` style from hiding it.
 */
const glossary = (entries: [typed: string, meaning: string][]) =>
  `<dl>${entries.map(([typed, meaning]) => `<dt><code>${typed}</code></dt><dd>${meaning}</dd>`).join('')}</dl>`

const appCard = ({ name, about, loginPage, links }: ShownApp) => `
  <section>
    <h2>${name}</h2>
    <p>${about}</p>
    <a class="open" href="${loginPage}">Open</a>
    ${links.map(link).join('')}
  </section>`

/** The first account of each role in the sample shop. */
const staff = () => people.filter((one) => one === people.find(({ loginCode, role }) => loginCode && role === one.role))

/** People may change their names. */
const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * The result is HTML with the name already escaped, so it must not be escaped again.
 */
const named = ({ loginCode, EmpName }: Person) => `<code>${loginCode}</code> ${escaped(EmpName)}`

/**
 * The short title is the name up to its first space: "Ortav云 · the shop app" gives "Ortav云". A new
 * app's name needs its brand as the first word.
 */
const apps = () => Object.values(shownApps).map((app) => ({ ...app, title: app.name.split(' ')[0]! }))

function roleTable() {
  // Makes "Orders, stock" of `['orders', 'stock']`, and "No account" of an empty list, which is
  // how `workOf` says that someone has no account in an app.
  const sentence = (words: string[]) =>
    (words.join(', ') || 'no account').replace(/^./, (letter) => letter.toUpperCase())
  const rows = staff().map((person) => {
    // `staff` keeps only people with a login code, which is why the code can be taken as present
    // here.
    const cells = apps().map(
      ({ title, workOf }) => `<td data-app="${title}">${escaped(sentence(workOf(person.loginCode!)))}</td>`,
    )
    return `<tr><th>${named(person)}</th>${cells.join('')}</tr>`
  })
  // Heads and cells both follow the order of `apps()`, which keeps the columns aligned. The empty
  // `<th>` before them stands over the people.
  const heads = apps().map(({ title }) => `<th>${title}</th>`)
  return `<table><thead><tr><th></th>${heads.join('')}</tr></thead><tbody>${rows.join('')}</tbody></table>`
}

/**
 * An account that several apps list becomes one entry with a line for each use. The app's title in
 * front of each line tells them apart.
 */
function otherAccounts() {
  const uses = apps().flatMap(({ title, accounts }) =>
    accounts.map(({ account, about }) => ({ account, text: `${title}: ${about}` })),
  )
  return grouped(uses, ({ account }) => account).map(([account, own]): [string, string] => [
    account,
    own.map(({ text }) => text).join('<br>'),
  ])
}

function approvals() {
  const bills = menuDetailList.filter(({ BillType }) => APPROVED_TYPES.includes(BillType!))
  // The menu names the approval screen of a bill; without 审核 the bill's own name is left.
  const names = bills.map(({ name }) => name.replace('审核', ''))
  // The order of `approvers()` counts: the first passes a bill before the second does. The text
  // names just these two, so a third step would need new wording.
  const [first, last] = approvers().map(named)
  // Compares by identity, so `authorisers()` has to give the very objects of `people`. Going
  // through `staff` names at most one person per role, the same ones as in the table above.
  const grantors = staff().filter((person) => authorisers().includes(person))
  return `<p>These bills are settled only once they are approved: ${names.join('、')}. Submit yours with 更多 → 提交审核.
      Then ${first} passes it in 全部应用, under 审核中心, and ${last} after that. Open it again with 更多 → 打开, and
      settle it. What managers and the accountant write needs this only from ￥${APPROVAL_LIMIT.toLocaleString('en')}.</p>
    <p>Whoever has refused a bill hands it back with 反审核. You then withdraw it with 撤销申请, mend it and submit it again.</p>
    <p>A discount beyond your own limit is granted on your phone, with the password of ${grantors.map(named).join(' or ')}.</p>`
}

// The number shown for SMS is that of the first person in `staff()`, so the owner has to stay
// first among the sample people. The script asks for the outbox again two seconds after each
// answer, not at a fixed beat, so its requests never overlap. It writes messages as `textContent`,
// so nothing in them is read as markup.
route('/', () =>
  page(
    'The Ortav sandbox',
    `<p>Three phone apps for the car after-sales trade, with every server and the host app played by this one process.
      The apps speak Chinese. Every sample account has the password <code>${SAMPLE_PASSWORD}</code>; what you change
      lasts until the sandbox stops.</p>
    <div class="apps">${Object.values(shownApps).map(appCard).join('')}</div>
    <section>
      <h2>Who may do what</h2>
      ${roleTable()}
    </section>
    <section>
      <h2>Who approves</h2>
      ${approvals()}
    </section>
    <section>
      <h2>Other accounts</h2>
      ${glossary(otherAccounts())}
    </section>
    <section>
      <h2>The scanner</h2>
      <p>In place of the phone's camera, a prompt asks what it would have read.</p>
      ${glossary(Object.entries(SCANS))}
    </section>
    <section>
      <h2>A demo screen</h2>
      <p>Shared components at work, opened in the shop app as the owner.</p>
      ${link(DEMO)}
    </section>
    <section>
      <h2>Screens that no menu opens</h2>
      <p>A host may link to them. Log in to the parts-trading app before opening the last three.</p>
      ${UNLINKED.map(link).join('')}
    </section>
    <section>
      <h2>SMS outbox</h2>
      <p>The owner's number, for a login or a new password by SMS, is <code>${escaped(staff()[0]!.Mobile)}</code>.</p>
      <p id="outbox"></p>
    </section>
    <p><a href="test.html">The host bridge's test page</a></p>
    <script>
      async function showOutbox() {
        const messages = await (await fetch('sandbox/outbox')).json()
        const lines = messages.map(({ to, text }) => to + ': ' + text)
        outbox.textContent = lines.join('\\n') || 'Codes that the apps send by SMS appear here.'
        setTimeout(showOutbox, 2000)
      }
      showOutbox()
    </script>`,
  ),
)

// Handing out the array itself works across resets, because `collection` empties and refills the
// same one.
route('/sandbox/outbox', () => outbox)
route('/sandbox/agreement', () => page('用户协议', '<p>这是沙盒中的示例文本。正式的用户协议由运营方提供。</p>'))
route('/sandbox/privacy', () => page('隐私政策', '<p>这是沙盒中的示例文本。正式的隐私政策由运营方提供。</p>'))
