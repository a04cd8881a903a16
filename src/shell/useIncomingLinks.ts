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
  // Then the app opens on its first page.
}

/** False when the page is on top already. */
function navigate(path: string, mode: DeeplinkMode): boolean {
  /** The router opens the system's links as well. Going where it already is adds no second page. */
  if (mode === 'replace') router.navigate(href(path))
  else if (beginNavigation(path, Date.now())) router.push(href(path))
  else return false
  return true
}

const createDispatcher = () => createMmpDeeplinkDispatcher({ navigate })

/**
 * Opens the pages that links from outside name, without what campaigns added to the address. Gives what opens
 * those that arrive by other ways, each page once.
 */
export function useIncomingLinks() {
  const [open] = useState(createDispatcher)
  useEffect(() => {
    function receive(link: string | null) {
      const path = receiveMmpDeeplink(link)
      if (path !== null) open(path, 'replace')
    }
    links.initial().then(receive).catch(ignore)
    return links.onOpen(receive)
  }, [open])
  return open
}
