import { router } from 'expo-router'
import { Keyboard } from 'react-native'
import { href } from '@/platform/links'

/** Returns to the home screen below the search, as pushing another one would keep two in memory. */
export function dismissToHome(path: string) {
  Keyboard.dismiss()
  router.dismissTo(href(path))
}
