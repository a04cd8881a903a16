import type { FieldFocus } from './types'

/**
 * On a phone, pressing a button doesn't take the focus from a field. So tasks run at once, and the container
 * needs no props.
 */
export const fieldFocus: FieldFocus = {
  runAfterPress(task) {
    task()
    return () => {}
  },
  containerProps: {},
}
