import { TurboModuleRegistry, type TurboModule } from 'react-native'
import type { Cookies } from './types'

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

/** `clear` deletes the cookies that web views and pictures share. */
export const cookies: Cookies = {
  clear: () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {}),
}
