import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { receiveMmpDeeplink } from '@/features/attribution/receiveMmpDeeplink'
import { beginNavigation } from '@/design/navigation/topPage'
import { href, links } from '@/platform/links'
import {
  createMmpDeeplinkDispatcher,
  type DeeplinkMode,
} from '@/rules/attribution/createMmpDeeplinkDispatcher'

const ignore = () => {
  // Without the initial link, the app opens on its home page.
}

/** With 'push', returns false if the page is already on top or about to open. */
function navigate(path: string, mode: DeeplinkMode): boolean {
  // The router opens links from the system as well. `router.navigate` doesn't open the same page twice.
  const isSystemLink = mode === 'replace'
  if (isSystemLink) {
    router.navigate(href(path))
    return true
  }
  if (!beginNavigation(path, Date.now())) return false
  router.push(href(path))
  return true
}

const createDispatcher = () => createMmpDeeplinkDispatcher({ navigate })

/**
 * Opens links from outside the app. Returns a function that opens links from other sources, such as campaign
 * measurement. A link that arrives from both opens only once.
 */
export function useIncomingLinks() {
  const [openLink] = useState(createDispatcher)
  useEffect(() => {
    function receive(link: string | null) {
      const path = receiveMmpDeeplink(link)
      if (path !== null) openLink(path, 'replace')
    }
    links.initial().then(receive).catch(ignore)
    return links.onOpen(receive)
  }, [openLink])
  return openLink
}
