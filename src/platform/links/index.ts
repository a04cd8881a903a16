import * as Linking from 'expo-linking'
import { tapGuard } from '../tapGuard'
import type { Links } from './types'

export type { Links } from './types'
export { href } from './href'

export const links: Links = {
  async open(url) {
    tapGuard.contentChanged('otherApp')
    await Linking.openURL(url)
  },
  initial: () => Linking.getInitialURL(),
  onOpen: listener => {
    const subscription = Linking.addEventListener('url', event => listener(event.url))
    return () => subscription.remove()
  },
  appUrl: (scheme, page) => `${scheme}://${page}`,
  hrefProps: () => ({}),
  leaveToBrowser: () => false,
}
