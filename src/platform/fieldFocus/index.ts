import type { FieldFocus } from './types'

/** On a phone, pressing a button leaves the focus in the field, so nothing has to wait or be prevented. */
export const fieldFocus: FieldFocus = {
  runAfterPress(task) {
    task()
    return () => {}
  },
  containerProps: {},
}
