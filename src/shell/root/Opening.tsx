import { useDeferredValue, type ReactNode } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { homeCatalogPath } from '@/rules/catalog/homeCatalogPath'
import { useLaunchSplash } from './useLaunchSplash'
import { useOpensHome } from './useOpensHome'

/**
 * Draws the pages in a turn of their own, after everything around them. While they are drawn the service tells
 * who uses the app and what the home page shows, so that they mostly need not be drawn twice.
 */
export function Opening({ children }: { children: ReactNode }) {
  const drawn = useDeferredValue(true, false)
  const { ready, locale } = useVorda()
  useLaunchSplash(ready && drawn)
  const opensHome = useOpensHome()
  useRead<'catalog'>(opensHome && !drawn ? homeCatalogPath(locale) : null)
  return drawn && children
}
