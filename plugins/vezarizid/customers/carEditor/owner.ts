import { formatDate } from '@shared/helpers/date'
import type { Numeric } from '@shared/helpers/numbers'
import { put } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import { CUSTOMERS } from '@shop/ui/customers/rights'
import { computed, reactive, ref, watch } from 'vue'
import { changeBill } from '../car'
import { mainContact, newContact } from '../client'
import { useClientDraft } from '../clientDraft'

const withoutDust = (number: number) => Number(number.toFixed(10))

export const percentOf = (factor: Numeric) => withoutDust(Number(factor) * 100)

/** At least two decimals, and no digit dropped. */
export function factorOf(percent: Numeric) {
  const factor = withoutDust(Number(percent) / 100)
  return Number(factor.toFixed(2)) === factor ? factor.toFixed(2) : String(factor)
}

/** The customer as the car editor holds it: the discount in per cent, and the main contact as rows of the form. */
export function useOwner() {
  const draft = useClientDraft({
    loading: true,
    toForm: ({ clientd }) => (clientd.SettleAgio = percentOf(clientd.SettleAgio ?? 1)),
    toServer(record) {
      const { master, clientd } = record
      // Other new partners go without this field.
      master.ClientTel ??= ''
      put(clientd, { SettleAgio: factorOf(clientd.SettleAgio), Credit: clientd.Credit || 0 })
      record.changeBill = changeBill()
    },
  })

  /** The server files it under its owner's company. */
  const blankContact = () => newContact({ FlagMain: 1, SexName: '', EntInnerCode: '' })
  /** Stands in while the owner has no main contact. */
  const spare = ref(blankContact())
  watch(
    () => draft.record,
    () => (spare.value = blankContact()),
    { flush: 'sync' },
  )
  const contact = computed(() => mainContact(draft.record) ?? spare.value)

  return reactive({
    draft,
    contact,
    mayEdit: computed(() => draft.isNew || getUserRight(CUSTOMERS, Right.modify)),

    /** Puts a newly typed contact into the record, once. False when it has a number but no name. */
    fileContact() {
      const { LinkMan, Mobile, Tel } = contact.value
      if (draft.record.links.includes(contact.value)) return true
      if (!LinkMan) return !Mobile && !Tel
      draft.record.links.push(put(contact.value, { RegDate: formatDate() }))
      return true
    },
  })
}

export type Owner = ReturnType<typeof useOwner>
