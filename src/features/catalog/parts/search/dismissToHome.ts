import { router } from 'expo-router'
import { Keyboard } from 'react-native'
import { href } from '@/platform/links'

/**
 * Returns to the home screen that is already open below the search. Pushing a new one would keep two home
 * screens in memory.
 */
export function dismissToHome(path: string) {
  Keyboard.dismiss()
  router.dismissTo(href(path))
}
