import { router } from 'expo-router'
import { useEffect } from 'react'
import { href, links } from '@/platform/links'
import { createMmpDeeplinkDispatcher } from '@/rules/attribution/createMmpDeeplinkDispatcher'
import { safeAirbridgeDestination } from '@/rules/attribution/safeAirbridgeDestination'

const ignore = () => {
  // Then the app opens on its first page.
}

/** Opens the pages that links from outside name, without what campaigns added to the address. */
export function useIncomingLinks() {
  useEffect(() => {
    /** The router opens these links as well. Going where it already is adds no second page. */
    const open = createMmpDeeplinkDispatcher({ navigate: path => router.navigate(href(path)) })
    function receive(link: string | null) {
      const path = safeAirbridgeDestination(link)
      if (path !== null) open(path, 'replace')
    }
    links.initial().then(receive).catch(ignore)
    return links.onOpen(receive)
  }, [])
}
