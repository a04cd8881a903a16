import { useDeferredValue, type ReactNode } from 'react'
import { useLoad } from '@/client/useLoad'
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
  useLoad(opensHome && !drawn ? homeCatalogPath(locale) : null)
  return drawn && children
}
