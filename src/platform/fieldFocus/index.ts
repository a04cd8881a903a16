import type { FieldFocus } from './types'

/**
 * On a phone, pressing a button doesn't take the focus from a field, so `runAfterPress` has no press to wait
 * for.
 */
export const fieldFocus: FieldFocus = {
  runAfterPress(task) {
    task()
    return () => {}
  },
  containerProps: {},
}
