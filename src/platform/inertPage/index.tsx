import { View } from 'react-native'
import type { InertPageProps, InertViewProps } from './types'

/** The phone keeps a covered page out of reach by itself. */
export const InertPage = ({ children }: InertPageProps) => children

/** Of a panel within a page it knows nothing. */
export const InertView = ({ covered, ...view }: InertViewProps) => <View {...view} aria-hidden={covered} />
