import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { setTopPage } from './topPage'

/**
 * Reports the URL of the page on top to `topPage`. Render it after the navigator: the URL changes during the
 * first render, so React would render everything twice if a component above had read it.
 */
export function TopPageObserver() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(top), [top])
  return null
}
