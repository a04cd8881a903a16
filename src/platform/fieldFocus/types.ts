import type { ViewProps } from 'react-native'

export interface FieldFocus {
  /**
   * For whatever goes with the focus of a field: runs once the press is over that took it, as nothing may move from
   * under a finger before it has lifted. The answer calls it off.
   */
  whenLeft(task: () => void): () => void
  /** The properties of a view around a field. What is pressed beside the field leaves it the focus. */
  around: ViewProps
}
