import Home from './Home.vue'

export const homeScreens = {
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  home: { path: '/index/work', component: Home, meta: { tab: true } },
}

export default [
  { path: '/', redirect: homeScreens.home.path },
  { path: '/index', redirect: homeScreens.home.path },
]
