import { TurboModuleRegistry, type TurboModule } from 'react-native'
import type { Cookies } from './types'

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

/** Web views and pictures share the cookies that this clears. */
export const cookies: Cookies = {
  clear: () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {}),
}
