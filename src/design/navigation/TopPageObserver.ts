import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { setTopPage } from './topPage'

/**
 * Draws nothing and keeps account of the page on top. It belongs below the navigation: the address changes while the
 * first page is drawn, and React draws everything once more for whoever has read it before.
 */
export function TopPageObserver() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(top), [top])
  return null
}
