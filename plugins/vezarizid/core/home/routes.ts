import Home from './Home.vue'

export default [
  { path: '/', redirect: '/index/work' },
  { path: '/index', redirect: '/index/work' },
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  { path: '/index/work', component: Home, meta: { tab: true } },
]
