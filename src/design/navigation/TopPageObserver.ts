import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { setTopPage } from './topPage'

/**
 * Reports the URL of the page on top to `topPage`. Render it after the navigator. The navigator changes the
 * URL during the first render, and a component above it that reads the URL would have to render everything
 * again.
 */
export function TopPageObserver() {
  const topUrl = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(topUrl), [topUrl])
  return null
}
