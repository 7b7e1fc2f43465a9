import { Content, route } from '../../core/http'
import { shownApps } from '../../core/shownApps'
import { organisations, users } from './people'
import { openSession } from './server'

shownApps.trade.workOf = (account) => {
  const user = users.find(({ loginCode }) => loginCode === account)
  if (!user) return []
  const managed = user.flagSys ? organisations.filter(({ id }) => user.clientIds.includes(id)) : []
  const work = user.flagClosePtv ? 'messages' : 'buying parts'
  return [work, ...(managed.length ? [`managing ${managed.map(({ clientName }) => clientName).join(' and ')}`] : [])]
}

shownApps.trade.accounts.push(
  { account: 'dealer', about: 'Manages a parts dealer.' },
  { account: 'dealer2', about: 'Manages a second parts dealer, who quotes against the first.' },
  { account: 'loner', about: 'Belongs to no organisation yet.' },
  { account: 'app', about: 'The trial account, with two tabs.' },
)

shownApps.trade.links.push(
  { text: 'Open with a handed token', href: 'sandbox/trade/handOver' },
  { text: 'Reset a password', href: 'plugins/master/login.html#/ResetPwd' },
)

const page = (body: string) =>
  new Content('text/html; charset=utf-8', `<!doctype html><meta name="viewport" content="width=device-width">${body}`)

// Plays a host that has logged the dealer in by itself.
route('/sandbox/trade/handOver', () => {
  const dealer = users.find(({ id }) => id === 'user-4')!
  const { pentid } = organisations.find(({ id }) => dealer.clientIds.includes(id))!
  const address = `/plugins/master/index.html#/?token=${openSession(dealer)}&pentid=${pentid}`
  return page(`<script>location.replace('${address}')</script>`)
})

// Plays the partner's product that the work bench lists, which has a login of its own.
route('/plugins/finance/index.html', () =>
  page(`<h1>云财务</h1><p id="account"></p><button onclick="history.back()">返回</button>
    <script>
      account.textContent = '当前账号：' + new URLSearchParams(location.hash.split('?')[1]).get('loginCode')
      history.replaceState(null, '', location.pathname)
    </script>`),
)
