import { View } from 'react-native'
import type { InertPageProps, InertViewProps } from './types'

/** On a phone, the system itself keeps touches and screen readers away from a covered page. */
export const InertPage = ({ children }: InertPageProps) => children

/** The system doesn't detect a panel within a page, so the covered part is hidden from screen readers here. */
export const InertView = ({ covered, ...view }: InertViewProps) => <View {...view} aria-hidden={covered} />
