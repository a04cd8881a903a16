import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import { href } from '@/platform/links'
import type { AuthMode } from '@/rules/auth/authMode'

interface CompletionOptions {
  mode: AuthMode
  destination: string
  onAuthenticated?: () => void
}

/**
 * A sign-in shows twice, in what was asked for and in the viewer who appears; the first sign ends the screen.
 * One that was closed meanwhile leads nobody away from where they are.
 */
export function useCompletion({ mode, destination, onAuthenticated }: CompletionOptions): () => void {
  const { viewer } = useVorda()
  const open = useRef(false)
  const completed = useRef(false)
  const latest = useRef({ destination, onAuthenticated })
  useEffect(() => {
    latest.current = { destination, onAuthenticated }
  })
  useEffect(() => {
    open.current = true
    return () => void (open.current = false)
  }, [])

  function complete() {
    if (completed.current || !open.current) return
    completed.current = true
    const { destination: next, onAuthenticated: tell } = latest.current
    /** Back to where the destination is still open: no account page and no second home page stay below it. */
    if (tell) tell()
    else router.dismissTo(href(next))
  }

  const viewerId = viewer?.id
  const onViewer = useEffectEvent(complete)
  useEffect(() => {
    if (mode === 'sign-in' && viewerId) onViewer()
  }, [mode, viewerId])
  return complete
}
