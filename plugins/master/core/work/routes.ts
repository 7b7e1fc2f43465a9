import Workbench from './Workbench.vue'

export default [
  { path: '/index', redirect: '/index/work' },
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  { path: '/index/work', component: Workbench, meta: { tab: true, root: true } },
]
