import OtDate from '@shared/ui/dates/OtDate.vue'

/** For a field whose date may be left empty. Its wheels start at the date that it holds. */
export const optionalDate = { control: OtDate, props: { showDel: true } }
