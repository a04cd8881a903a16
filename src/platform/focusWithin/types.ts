import type { FocusEvent } from 'react-native'

interface KeyFocus {
  /** Somebody who goes by keys has come to the view, or to something inside it, and is still there. */
  inside: boolean
  /** The properties of that view. */
  focusProps: { onFocus: (event: FocusEvent) => void; onBlur: () => void }
}

export type UseFocusWithin = () => KeyFocus
