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
  // Each navigation creates a new `params` object, so opening the same link again is noticed too.
  const { params: routeParams } = useRoute()
  const [handledParams, setHandledParams] = useState(routeParams)
  const [viewState, setViewState] = useState(() => homeViewAfterLink(INITIAL_HOME_VIEW, params))
  if (routeParams !== handledParams) {
    setHandledParams(routeParams)
    setViewState(homeViewAfterLink(viewState, params))
  }

  // Resets the views at sign-out, so that the next viewer doesn't see the last search.
  const viewerId = useVorda().viewer?.id
  const [lastViewerId, setLastViewerId] = useState(viewerId)
  if (viewerId !== lastViewerId) {
    setLastViewerId(viewerId)
    if (lastViewerId) setViewState({ ...INITIAL_HOME_VIEW, filterResets: viewState.filterResets + 1 })
  }

  const changeView = (changes: Partial<HomeViewState>) =>
    setViewState(current => ({ ...current, ...changes }))
  return { viewState, changeView }
}
