import { Share as ShareSheet } from 'react-native'
import type { Share } from './types'

export type { Share } from './types'

export const share: Share = {
  text: async message => void (await ShareSheet.share({ message })),
}
