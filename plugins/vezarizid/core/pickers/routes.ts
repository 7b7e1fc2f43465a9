export { pickerRoutes as default } from '@shop/ui/pickers/routes'
