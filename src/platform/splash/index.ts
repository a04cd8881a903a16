import * as SplashScreen from 'expo-splash-screen'
import type { Splash } from './types'

const ignore = () => {
  // The system then hides the splash screen at the first frame.
}

export const splash: Splash = {
  keep: () => void SplashScreen.preventAutoHideAsync().catch(ignore),
  hide: () => SplashScreen.hide(),
}
