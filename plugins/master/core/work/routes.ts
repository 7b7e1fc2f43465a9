import Workbench from './Workbench.vue'

export const workScreens = {
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  workbench: { path: '/index/work', component: Workbench, meta: { tab: true, root: true } },
}

export default [{ path: '/index', redirect: '/index/work' }]
