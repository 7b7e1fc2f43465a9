import { clone, isBlank, put, sameId } from '@shared/helpers/records'
import type { Numeric } from '@shared/helpers/numbers'
import { words } from '@shared/helpers/words'
import { CUSTOMERS } from '@shop/ui/customers/rights'
import { formatDate } from '@shared/helpers/date'
import { getUserRight, Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref, watch } from 'vue'
import { changeBill } from '../car'
import { mainContact, newContact } from '../client'
import { useClientDraft } from '../clientDraft'
import { customersWith } from '../customerWith'

const withoutDust = (number: number) => Number(number.toFixed(10))

export const percentOf = (factor: Numeric) => withoutDust(Number(factor) * 100)

/** At least two decimals, and no digit dropped. */
export function factorOf(percent: Numeric) {
  const factor = withoutDust(Number(percent) / 100)
  return Number(factor.toFixed(2)) === factor ? factor.toFixed(2) : String(factor)
}

const [CORRECTED, NEW_OWNER] = ['更正名称', '新车主']
const [KNOWN, ANOTHER] = ['用该客户', '新建客户']

/** What the user has entered since. */
const enteredIn = <Part extends object>(part: Part, before?: Part) =>
  Object.fromEntries(
    Object.entries(part).filter(([field, value]) => !isBlank(value) && value !== before?.[field as keyof Part]),
  ) as Partial<Part>

/** The customer as the car editor holds it: the discount in per cent, and the main contact as rows of the form. */
export function useOwner() {
  const draft = useClientDraft({
    toForm: ({ clientd }) => (clientd.SettleAgio = percentOf(clientd.SettleAgio ?? 1)),
    toServer(record) {
      const { clientd } = record
      put(clientd, { SettleAgio: factorOf(clientd.SettleAgio), Credit: clientd.Credit || 0 })
      record.changeBill = changeBill()
    },
  })

  /** Stands in while the owner has no main contact. */
  const spare = ref(newContact({ FlagMain: 1 }))
  /** As the owner came into the form. */
  let before = clone(draft.record)
  watch(
    () => draft.record,
    (record) => {
      before = clone(record)
      spare.value = newContact({ FlagMain: 1 })
    },
    { flush: 'sync' },
  )
  const contact = computed(() => mainContact(draft.record) ?? spare.value)
  const isFiled = () => draft.record.links.includes(contact.value)

  return reactive({
    draft,
    contact,
    mayEdit: computed(() => draft.isNew || getUserRight(CUSTOMERS, Right.modify)),

    /**
     * Whoever has bought the car is easily typed over the former owner, whose other cars and whose cards would then change
     * hands, too. False when the form has a new customer instead, for the user to complete.
     */
    async isSamePerson(plate: string) {
      const [former, { ClientName }] = [before.master.ClientName, draft.record.master]
      const question = `“${ClientName}”是新车主，还是“${former}”更正后的名称？更正名称后，“${former}”的其他车辆和会员卡也随之改名。`
      const isSame = draft.isNew || [plate, ClientName].includes(former)
      const answer = isSame ? CORRECTED : await dialog.either(question, CORRECTED, NEW_OWNER)
      // When the save fails, the next one does not ask again.
      if (answer === CORRECTED) before.master.ClientName = ClientName
      if (answer !== NEW_OWNER) return answer === CORRECTED

      const { master, clientd } = draft.record
      const entered = {
        master: enteredIn(master, before.master),
        clientd: enteredIn(clientd, before.clientd),
        contact: enteredIn(contact.value, mainContact(before)),
      }
      draft.start(draft.blank())
      put(draft.record.master, entered.master)
      put(draft.record.clientd, entered.clientd)
      put(spare.value, entered.contact)
      toast.info('已改为新客户，请核对资料后提交')
      return false
    },

    /** Puts a newly typed contact into the record, once. False when it has a number but no name. */
    fileContact() {
      const { LinkMan, Mobile, Tel } = contact.value
      if (isFiled()) return true
      if (LinkMan.trim()) draft.record.links.push(put(contact.value, { RegDate: formatDate() }))
      return isFiled() || !(Mobile || Tel)
    },

    /**
     * Whoever comes with a second car would else be filed twice, and his card would not be offered for it. `choose` brings the
     * customer on file into the form. False when the user has not decided.
     */
    async isRecognised(choose = (id: string) => draft.load(id, true)) {
      const { Mobile } = contact.value
      const { ID, ClientName } = draft.record.master
      const found = draft.isNew && Mobile ? await customersWith(Mobile, 20) : []
      const same = found.filter((customer) => customer.Mobile === Mobile)
      const known = same.find((customer) => customer.ClientName === ClientName) ?? same[0]
      if (!known || sameId(known.ID, ID)) return true
      const answer = await dialog.either(words`该手机号已有客户“${known.ClientName}”。`, ANOTHER, KNOWN)
      if (answer === KNOWN) await choose(known.ID)
      return !!answer
    },
  })
}

export type Owner = ReturnType<typeof useOwner>
