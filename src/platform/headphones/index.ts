import { requireOptionalNativeModule } from 'expo'
import type { Headphones } from './types'

interface HeadphonesModule {
  addListener(name: 'onGone', listener: () => void): { remove(): void }
  emit(name: 'onGone'): void
  othersAreHeard?(): boolean
}

/** Null in older builds: an over-the-air update can run in an app without this native module. */
const native = requireOptionalNativeModule<HeadphonesModule>('VordaHeadphones')

export const headphones: Headphones = {
  onPause(listener) {
    const subscription = native?.addListener('onGone', listener)
    return () => subscription?.remove()
  },
}

/**
 * Call this when a video has paused although the app did not pause it. If another app plays sound, that app
 * caused the pause. Otherwise the viewer used the headphones, so the `onPause` listeners are called.
 */
export function reportUnrequestedPause(): void {
  if (native && !native.othersAreHeard?.()) native.emit('onGone')
}
