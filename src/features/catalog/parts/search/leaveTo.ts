import { router } from 'expo-router'
import { Keyboard } from 'react-native'
import { href } from '@/platform/links'

/** Opens a page from the search, whose keyboard would otherwise stay over it. */
export function leaveTo(path: string) {
  Keyboard.dismiss()
  router.navigate(href(path))
}
