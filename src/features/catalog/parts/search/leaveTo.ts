import { router } from 'expo-router'
import { Keyboard } from 'react-native'
import { href } from '@/platform/links'

/** Opens a page from the search, whose keyboard would otherwise stay over it. */
export function leaveTo(path: string) {
  Keyboard.dismiss()
  router.navigate(href(path))
}

/** Leaves the search for the home screen below it; another one on top would hold the whole home twice. */
export function leaveToHome(path: string) {
  Keyboard.dismiss()
  router.dismissTo(href(path))
}
