import type { ViewProps } from 'react-native'

export interface FieldFocus {
  /**
   * Call this when a field loses the focus. Runs `task` once the press that took the focus has ended, so that
   * nothing moves under the pointer. Returns the function that cancels `task`.
   */
  runAfterPress(task: () => void): () => void
  /** Props for a view around a field. Pressing a button inside the view keeps the focus in the field. */
  containerProps: ViewProps
}
