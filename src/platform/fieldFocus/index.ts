import type { FieldFocus } from './types'

/** On a phone, pressing a button leaves the focus in the field, so neither function has anything to do. */
export const fieldFocus: FieldFocus = {
  whenLeft(task) {
    task()
    return () => {}
  },
  around: {},
}
