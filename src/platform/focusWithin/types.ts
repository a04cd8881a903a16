import type { FocusEvent } from 'react-native'

interface KeyboardFocus {
  /** True while the view, or something inside it, has the focus from a keyboard. */
  inside: boolean
  /** Props for that view. */
  focusProps: { onFocus: (event: FocusEvent) => void; onBlur: () => void }
}

export type UseFocusWithin = () => KeyboardFocus
