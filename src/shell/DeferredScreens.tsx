import { useDeferredValue, useEffect, type ReactNode } from 'react'
import { prefetch } from '@/client/load/prefetch'
import { useVorda } from '@/client/useVorda'
import { homeCatalogPath } from '@/rules/catalog/homeCatalogPath'
import { loadLazyPages } from './lazyPage'
import { useLaunchSplash } from './useLaunchSplash'
import { useOpensHome } from './useOpensHome'

/**
 * Renders the pages a moment later than the components around them. The session and the home page's data load
 * in the meantime, so most pages render only once.
 */
export function DeferredScreens({ children }: { children: ReactNode }) {
  const shouldRender = useDeferredValue(true, false)
  const { ready, locale, viewer } = useVorda()
  useLaunchSplash(ready && shouldRender)
  const opensHome = useOpensHome()
  const viewerId = viewer?.id ?? null
  useEffect(() => {
    if (shouldRender) return
    if (!opensHome) void loadLazyPages()
    else if (ready) void prefetch(homeCatalogPath(locale), viewerId, locale)
  }, [shouldRender, opensHome, ready, locale, viewerId])
  return shouldRender && children
}
