import { Share as ShareSheet } from 'react-native'
import { underFinger } from '../underFinger'
import type { Share } from './types'

export const share: Share = {
  async text(message) {
    underFinger.changed('outside')
    await ShareSheet.share({ message })
  },
}
