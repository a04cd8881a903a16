import { router } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { href } from '@/platform/links'
import { accountPagesOnTop } from '@/rules/auth/accountPagesOnTop'
import type { AuthMode } from '@/rules/auth/authMode'
import { useStackNavigator } from '@/frame/up/useStackNavigator'

/**
 * Returns a function that replaces all account pages with the page that a sign-in ends on. Other pages stay
 * open below.
 */
function useLeaveAccountPages() {
  const getStack = useStackNavigator()
  return (destination: string) => {
    const stack = getStack()
    const { count, endBelow } = stack
      ? accountPagesOnTop(stack.state, destination)
      : { count: 0, endBelow: true }
    // There are no account pages to close, or `destination` is right below them.
    if (count === 0 || endBelow) return router.dismissTo(href(destination))
    // Closes all account pages but one, which `destination` then replaces.
    if (count > 1) stack?.navigation.dispatch(StackActions.pop(count - 1))
    router.replace(href(destination))
  }
}

interface CompletionOptions {
  mode: AuthMode
  destination: string
  onAuthenticated?: () => void
}

/**
 * Returns the function that leaves the page after a sign-in. Further calls do nothing. If another page is on
 * top, this page is left once the viewer returns to it.
 */
export function useSignInCompletion({ mode, destination, onAuthenticated }: CompletionOptions): () => void {
  const { viewer } = useVorda()
  const leaveFor = useLeaveAccountPages()
  const inFront = usePageInFront()
  const visibleRef = useVisibleRef()
  const signedInRef = useRef(false)
  const hasLeftRef = useRef(false)
  // The latest options, because a sign-in may call the `complete` of an earlier render.
  const latestRef = useRef({ destination, onAuthenticated })
  useEffect(() => {
    latestRef.current = { destination, onAuthenticated }
  })

  function complete() {
    signedInRef.current = true
    if (hasLeftRef.current || !visibleRef.current) return
    hasLeftRef.current = true
    const { destination: latestDestination, onAuthenticated: callOnAuthenticated } = latestRef.current
    if (callOnAuthenticated) callOnAuthenticated()
    else leaveFor(latestDestination)
  }

  const viewerId = viewer?.id
  const onSignedIn = useEffectEvent(complete)
  // Also leaves the sign-in page when the viewer is already signed in.
  useEffect(() => {
    if (inFront && (signedInRef.current || (mode === 'sign-in' && viewerId))) onSignedIn()
  }, [mode, viewerId, inFront])
  return complete
}
