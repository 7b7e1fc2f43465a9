export { pickerRoutes as default } from '@shared/ui/pickers/routes'
