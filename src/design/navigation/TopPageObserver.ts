import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { setTopPage } from './topPage'

/**
 * Reports the URL of the page on top to `topPage`. Render it after the navigator, which changes the URL
 * during the first render. If a component above the navigator had read the URL, React would then render
 * everything twice.
 */
export function TopPageObserver() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(top), [top])
  return null
}
