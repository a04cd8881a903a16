import * as SplashScreen from 'expo-splash-screen'
import type { Splash } from './types'

const ignore = () => {
  // If the splash screen cannot be kept, the system hides it at the first frame.
}

export const splash: Splash = {
  keep: () => void SplashScreen.preventAutoHideAsync().catch(ignore),
  hide: () => SplashScreen.hide(),
}
