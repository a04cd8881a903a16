import { useEffect, useState } from 'react'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { useReducedMotion } from '@/design/useReducedMotion'
import { vordaTheme } from '@/design/vordaTheme'

const { dimMs } = vordaTheme.component.playerGesture.base.enabled.controls
const FADE = { duration: dimMs, easing: Easing.bezier(0.25, 0.1, 0.25, 1) }

/** Fades the layer that dims the picture, and keeps it mounted until it has faded out. */
export function useControlsFade(shown: boolean) {
  const reducedMotion = useReducedMotion()
  const dim = useSharedValue(shown ? 1 : 0)
  const [wasShown, setWasShown] = useState(shown)
  const [fadingOut, setFadingOut] = useState(false)
  // Set while rendering, because the layer would unmount for a moment if an effect did this.
  if (shown !== wasShown) {
    setWasShown(shown)
    setFadingOut(!shown && !reducedMotion)
  }

  useEffect(() => {
    const target = shown ? 1 : 0
    dim.set(reducedMotion ? target : withTiming(target, FADE))
  }, [dim, shown, reducedMotion])

  useEffect(() => {
    if (!fadingOut) return
    const timer = setTimeout(() => setFadingOut(false), dimMs)
    return () => clearTimeout(timer)
  }, [fadingOut])

  return { dimMounted: shown || fadingOut, dim }
}
