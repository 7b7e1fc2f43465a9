import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/cityList', () => import('./city/CityList.vue')),
  screenRoute('/address', () => import('./address/AddressList.vue')),
  screenRoute('/address/add', () => import('./address/AddressEditor.vue')),
  screenRoute('/hongbao', () => import('./packets/PacketList.vue')),

  screenRoute('/supplyList', () => import('./posts/MyPosts.vue')),
  screenRoute('/supplyDetail', () => import('./posts/PostDetail.vue')),
  screenRoute('/supplyEdit', () => import('./posts/PostEditor.vue')),
]
