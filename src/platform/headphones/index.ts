import { requireOptionalNativeModule } from 'expo'
import type { Headphones } from './types'

interface HeadphonesModule {
  addListener(name: 'onGone', listener: () => void): { remove(): void }
  emit(name: 'onGone'): void
  othersAreHeard?(): boolean
}

/** A module of the app's own. Scripts that are updated over the air may meet a build without it. */
const native = requireOptionalNativeModule<HeadphonesModule>('VordaHeadphones')

export const headphones: Headphones = {
  onPause(listener) {
    const subscription = native?.addListener('onGone', listener)
    return () => subscription?.remove()
  },
}

/** A video stands still without a word from the app. Unless somebody else has taken the sound, it was paused by hand. */
export function reportUnrequestedPause(): void {
  if (native && !native.othersAreHeard?.()) native.emit('onGone')
}
