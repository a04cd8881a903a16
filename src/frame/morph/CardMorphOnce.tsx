import { useEffect, useEffectEvent } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useReducedMotion } from '@/design/useReducedMotion'
import { CardMorph, type CardMorphProps } from './CardMorph'
import { MORPH_EASE, MORPH_MS } from './morphMotion'

interface CardMorphOnceProps extends Omit<CardMorphProps, 'progress'> {
  onDone: () => void
}

/** Turns a card into a poster as soon as it is mounted. No page uses it yet. */
export function CardMorphOnce({ onDone, ...morph }: CardMorphOnceProps) {
  const reducedMotion = useReducedMotion()
  const progress = useSharedValue(reducedMotion ? 1 : 0)
  const callOnDone = useEffectEvent(onDone)

  useEffect(() => {
    /** React forbids passing an effect event to another function, so `scheduleOnRN` gets this one. */
    const finish = () => callOnDone()
    if (reducedMotion) return finish()
    const motion = { duration: MORPH_MS, easing: MORPH_EASE }
    progress.set(withTiming(1, motion, finished => void (finished && scheduleOnRN(finish))))
  }, [progress, reducedMotion])

  return <CardMorph {...morph} progress={progress} />
}
