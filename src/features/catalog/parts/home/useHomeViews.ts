import { useRoute } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { useSingleParams } from '@/design/navigation/useSingleParams'
import { homeViewAfterLink, INITIAL_HOME_VIEW, type HomeViewState } from '@/rules/catalog/homeView'

/**
 * Returns the selected view of the home screen, with its filters. Opening a link to the home screen selects
 * the link's view and filters, even if the same link was opened before.
 */
export function useHomeViews() {
  const params = useSingleParams()
  /** Each navigation creates a new `params` object, so opening the same link again is noticed too. */
  const { params: delivery } = useRoute()
  const [followed, setFollowed] = useState(delivery)
  const [views, setViews] = useState(() => homeViewAfterLink(INITIAL_HOME_VIEW, params))
  if (delivery !== followed) {
    setFollowed(delivery)
    setViews(homeViewAfterLink(views, params))
  }

  /** Resets the views at sign-out, so that the next viewer doesn't see the last search. */
  const viewerId = useVorda().viewer?.id
  const [owner, setOwner] = useState(viewerId)
  if (viewerId !== owner) {
    setOwner(viewerId)
    if (owner) setViews({ ...INITIAL_HOME_VIEW, filterResets: views.filterResets + 1 })
  }

  const change = (changes: Partial<HomeViewState>) => setViews(current => ({ ...current, ...changes }))
  return { views, change }
}
