import { router } from 'expo-router'
import { Keyboard } from 'react-native'
import { href } from '@/platform/links'

/**
 * Leaves the search for the home screen below it; another one on top would hold the whole home twice. The keyboard would
 * stay over it.
 */
export function leaveToHome(path: string) {
  Keyboard.dismiss()
  router.dismissTo(href(path))
}
