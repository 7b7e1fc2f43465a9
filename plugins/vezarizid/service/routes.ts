import { screenRoute } from '@shared/screens'

export default [screenRoute('/addPic', () => import('./BillPhotos.vue'))]
