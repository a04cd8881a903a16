import { useRoute } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { useSingleParams } from '@/design/navigation/useSingleParams'
import { followHomeLink, HOME_START, type HomeViews } from '@/rules/catalog/homeView'

/** Which part of the home screen shows. Every link that leads here is followed, also the same one twice. */
export function useHomeViews() {
  const params = useSingleParams()
  /** Each navigation brings an object of its own, whatever stands in it. */
  const { params: delivery } = useRoute()
  const [followed, setFollowed] = useState(delivery)
  const [views, setViews] = useState(() => followHomeLink(HOME_START, params))
  if (delivery !== followed) {
    setFollowed(delivery)
    setViews(followHomeLink(views, params))
  }

  /** After a sign-out the next person must not see the last search. */
  const viewerId = useVorda().viewer?.id
  const [owner, setOwner] = useState(viewerId)
  if (viewerId !== owner) {
    setOwner(viewerId)
    if (owner) setViews({ ...HOME_START, filtered: views.filtered + 1 })
  }

  const change = (changes: Partial<HomeViews>) => setViews(current => ({ ...current, ...changes }))
  return { views, change }
}
