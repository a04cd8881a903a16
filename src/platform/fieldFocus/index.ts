import type { FieldFocus } from './types'

/** A press takes no focus, and a list that scrolls lets each button keep the keyboard up. */
export const fieldFocus: FieldFocus = {
  whenLeft(task) {
    task()
    return () => {}
  },
  around: {},
}
