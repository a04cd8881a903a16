import { requireOptionalNativeModule } from 'expo'
import type { Headphones } from './types'

export type { Headphones } from './types'

interface HeadphonesModule {
  addListener(name: 'onGone', listener: () => void): { remove(): void }
}

/** A module of the app's own. Scripts that are updated over the air may meet a build without it. */
const native = requireOptionalNativeModule<HeadphonesModule>('VordaHeadphones')

export const headphones: Headphones = {
  onGone(listener) {
    const subscription = native?.addListener('onGone', listener)
    return () => subscription?.remove()
  },
}
