import { screenRoute } from '@shared/screens'

export default [screenRoute('/billPictures', () => import('./pictures/BillPicturesScreen.vue'))]
