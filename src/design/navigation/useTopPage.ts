import { useUnstableGlobalHref } from 'expo-router'
import { useLayoutEffect } from 'react'
import { pageOnTop } from './topPage'

/** Belongs beside the navigation: keeps account of the page on top. */
export function useTopPage() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => pageOnTop(top), [top])
}
