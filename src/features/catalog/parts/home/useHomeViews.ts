import { router, useIsFocused, useLocalSearchParams, useRoute } from 'expo-router'
import { useEffect, useState } from 'react'
import { backButton } from '@/platform/backButton'
import { followHomeLink, HOME_START, type HomeViews } from '@/rules/catalog/homeView'

/** Which part of the home screen shows. Every link that leads here is followed, also the same one twice. */
export function useHomeViews() {
  const params = useLocalSearchParams()
  /** Each navigation brings an object of its own, whatever stands in it. */
  const { params: delivery } = useRoute()
  const [followed, setFollowed] = useState(delivery)
  const [views, setViews] = useState(() => followHomeLink(HOME_START, params))
  if (delivery !== followed) {
    setFollowed(delivery)
    setViews(followHomeLink(views, params))
  }

  const change = (changes: Partial<HomeViews>) => setViews(current => ({ ...current, ...changes }))

  /** Whoever was led to a part of the screen gets back to all of it before leaving the app, or else to the page below. */
  const inPart = useIsFocused() && views.view !== 'all'
  useEffect(() => {
    if (!inPart) return
    return backButton.onPress(() => {
      if (router.canGoBack()) return false
      setViews(current => ({ ...current, view: 'all' }))
      return true
    })
  }, [inPart])

  return { views, change }
}
