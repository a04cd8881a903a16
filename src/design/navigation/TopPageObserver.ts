import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { setTopPage } from './topPage'

/**
 * Reports the URL of the page on top to `topPage`. Render it after the navigator, which changes the URL
 * during the first render. A component above the navigator that reads the URL would therefore render
 * everything twice.
 */
export function TopPageObserver() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(top), [top])
  return null
}
