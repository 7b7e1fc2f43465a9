import { Content, route } from '../../core/http'
import { shownApps } from '../../core/shownApps'
import { organisations, users } from './people'
import { openSession } from './server'

shownApps.trade.accounts.push(
  { account: 'owner', about: 'Manages a repair shop and a parts dealer; opens the shop app. By SMS: 13805710001.' },
  { account: 'dealer', about: 'Manages a parts dealer.' },
  { account: 'dealer2', about: 'Manages a second parts dealer, who quotes against the first.' },
  { account: 'adviser', about: 'Works at the repair shop, and may not manage it.' },
  { account: 'tech', about: 'The trading part is closed to him, and his password is kept elsewhere.' },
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
