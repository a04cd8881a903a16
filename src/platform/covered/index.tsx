import { View } from 'react-native'
import type { CoverablePartProps, CoverableProps } from './types'

/** The phone keeps a covered page out of reach by itself. */
export const Coverable = ({ children }: CoverableProps) => children

/** Of a panel within a page it knows nothing. */
export const CoverablePart = ({ covered, ...view }: CoverablePartProps) => (
  <View {...view} aria-hidden={covered} />
)
