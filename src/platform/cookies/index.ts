import { TurboModuleRegistry, type TurboModule } from 'react-native'
import type { Cookies } from './types'

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

/** Web views and pictures have one jar. */
export const cookies: Cookies = {
  forget: () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {}),
}
