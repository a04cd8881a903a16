import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { pageOnTop } from './topPage'

/**
 * Draws nothing and keeps account of the page on top. It belongs below the navigation: the address changes while the
 * first page is drawn, and React draws everything once more for whoever has read it before.
 */
export function TellsTopPage() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => pageOnTop(top), [top])
  return null
}
