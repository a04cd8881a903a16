import { Share as ShareSheet } from 'react-native'
import { tapGuard } from '../tapGuard'
import type { Share } from './types'

export const share: Share = {
  async text(message) {
    tapGuard.contentChanged('otherApp')
    await ShareSheet.share({ message })
  },
}
