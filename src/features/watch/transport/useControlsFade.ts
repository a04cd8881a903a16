import { useEffect, useState } from 'react'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { useReducedMotion } from '@/design/useReducedMotion'
import { vordaTheme } from '@/design/vordaTheme'

const { dimMs } = vordaTheme.component.playerGesture.base.enabled.controls
const FADE = { duration: dimMs, easing: Easing.bezier(0.25, 0.1, 0.25, 1) }

/** Fades the layer that dims the picture, and keeps it mounted until it has faded out. */
export function useControlsFade(shown: boolean) {
  const still = useReducedMotion()
  const dim = useSharedValue(shown ? 1 : 0)
  const [wasShown, setWasShown] = useState(shown)
  const [leaving, setLeaving] = useState(false)
  if (shown !== wasShown) {
    setWasShown(shown)
    setLeaving(!shown && !still)
  }

  useEffect(() => {
    const target = shown ? 1 : 0
    dim.set(still ? target : withTiming(target, FADE))
  }, [dim, shown, still])

  useEffect(() => {
    if (!leaving) return
    const timer = setTimeout(() => setLeaving(false), dimMs)
    return () => clearTimeout(timer)
  }, [leaving])

  return { dimMounted: shown || leaving, dim }
}
