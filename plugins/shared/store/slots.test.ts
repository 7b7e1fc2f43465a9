/*
 * Checks that a slot's key, getter and mutation all work on one value.
 */
import { expect, it } from 'vitest'
import { computed } from 'vue'
import { handOverSlots, slot } from './slots'

it('shows what a mutation stored under the slot and its getter, to watchers too', () => {
  const slots = handOverSlots({ no_read: slot('Get_No_Read', 0), People: slot('GET_SELECT_People') })
  // Read once before the mutation, so that a stale cached 0 would show.
  const badge = computed(() => slots.Get_No_Read)
  expect(badge.value).toBe(0)
  slots.MUTATION_No_Read(3)
  slots.MUTATION_SELECT_People({ EmpID: 'emp-1' })
  expect([badge.value, slots.no_read, slots.People]).toEqual([3, 3, { EmpID: 'emp-1' }])
})
