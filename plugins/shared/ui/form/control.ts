import {
  computed,
  inject,
  type InjectionKey,
  onScopeDispose,
  type Ref,
  ref,
  shallowRef,
  useTemplateRef,
  watch,
} from 'vue'
import type { FieldSetting } from './fields'
import { firstError, type Rules } from './rules'

/** What every form row takes. */
export interface ControlProps {
  title?: string
  /** The field's name: the key into `rules` and into the form's field table. */
  name?: string
  /** A whole form's rules, by field name. */
  rules?: Record<string, Rules | undefined>
  disabled?: boolean
}

/** What every form row offers through its reference. Each call overrides the form's field table. */
export interface Control {
  /** False takes the row out of the page and of the validation. */
  setRender(on: boolean): void
  /** False hides the row, but its rules stay in force. */
  setDisplay(on: boolean): void
  setRequire(on: boolean): void
}

/** What `ot-form` offers a save through its reference. */
export interface FormChecks {
  validate(message?: string): boolean
}

export interface FormContext {
  settingOf(name?: string): FieldSetting | undefined
  /** Each shows its row's error and gives it. */
  checks: Set<() => string>
  /** What a save's own check found wrong, until that row is changed or the form is checked again. */
  marked: Ref<{ name: string; message: string } | undefined>
  /** The id of what is edited, in a form that goes on with another record. */
  subject(): string | undefined
}

export const FORM: InjectionKey<FormContext> = Symbol('form')

export function useControl(props: ControlProps & { readonly?: boolean }, value: () => unknown) {
  const form = inject(FORM, undefined)
  const own = shallowRef<Partial<FieldSetting>>({})
  const flags = computed(() => ({
    show: true,
    display: true,
    require: false,
    ...form?.settingOf(props.name),
    ...own.value,
  }))
  const ownRules = computed(() => props.rules?.[props.name ?? ''] ?? {})

  // A form does not scold before the user has had a go, with each record anew.
  const checked = ref<{ subject?: string }>()
  const touched = () => !!checked.value && checked.value.subject === form?.subject()
  const fault = computed(() => {
    const rules = { required: flags.value.require, ...ownRules.value }
    // A row that is locked could not be mended: an approved bill would be refused for good.
    const isChecked = flags.value.show && !props.readonly && !props.disabled
    return isChecked ? firstError(value(), rules, props.title ?? props.name ?? '') : ''
  })

  function validate() {
    checked.value = { subject: form?.subject() }
    return fault.value
  }

  form?.checks.add(validate)
  onScopeDispose(() => form?.checks.delete(validate))

  const mark = computed(() => {
    const marked = form?.marked.value
    return marked && marked.name === props.name ? marked.message : ''
  })
  watch(value, () => mark.value && (form!.marked.value = undefined))

  const override = (flag: Partial<FieldSetting>) => (own.value = { ...own.value, ...flag })
  const control: Control = {
    setRender: (show) => override({ show }),
    setDisplay: (display) => override({ display }),
    setRequire: (require) => override({ require }),
  }
  const isRequired = computed(() => flags.value.require || !!ownRules.value.required)
  const error = computed(() => (touched() && fault.value) || mark.value)
  // What a hidden row holds may come from the car's record, and only in sight can it be put right.
  watch(error, (found) => found && control.setDisplay(true))
  return { flags, isRequired, error, validate, control }
}

/** A button in a row is named by the label; this has its value, the element `<id>-value`, read out before the error. */
export const asValueButton = (input: { id: string; 'aria-invalid': boolean; 'aria-describedby'?: string }) => ({
  id: input.id,
  'aria-invalid': input['aria-invalid'],
  'aria-describedby': `${input.id}-value ${input['aria-describedby'] ?? ''}`.trim(),
})

/** For a control that wraps another: `defineExpose(useInnerControl('row'))` passes the three calls on. */
export function useInnerControl(refName: string): Control {
  const inner = useTemplateRef<Control>(refName)
  return {
    setRender: (on) => inner.value?.setRender(on),
    setDisplay: (on) => inner.value?.setDisplay(on),
    setRequire: (on) => inner.value?.setRequire(on),
  }
}
