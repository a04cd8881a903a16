import { createContext, use, useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import type { HostInstance } from 'react-native'
import { keyboard } from '@/platform/keyboard'

type RevealAboveKeyboard = (view: HostInstance | null, stillWanted: () => boolean) => void

/** The function that scrolls for `useKeyboardReveal`. Pages and the lists of sheets provide it. */
export const KeyboardRevealProvider = createContext<RevealAboveKeyboard>(() => {})

/** Runs only the last of several requests within one frame. */
function createFrameScheduler() {
  let frameId: number | null = null
  const cancel = () => {
    if (frameId !== null) cancelAnimationFrame(frameId)
    frameId = null
  }
  return {
    cancel,
    schedule(work: () => void) {
      cancel()
      frameId = requestAnimationFrame(() => {
        frameId = null
        work()
      })
    },
  }
}

/**
 * Keeps a view above the keyboard while it is edited. Pass the returned function to the view's `onLayout`, so
 * that the view stays visible when it grows.
 */
export function useKeyboardReveal(viewRef: RefObject<HostInstance | null>, active: boolean): () => void {
  const reveal = use(KeyboardRevealProvider)
  const [scheduler] = useState(createFrameScheduler)
  // True while `active`. `reveal` checks it again after measuring the view.
  const isWanted = useRef(false)
  const scheduleReveal = () => {
    if (isWanted.current) scheduler.schedule(() => reveal(viewRef.current, () => isWanted.current))
  }
  const revealSoon = useEffectEvent(scheduleReveal)

  useEffect(() => {
    if (!active) return
    isWanted.current = true
    revealSoon()
    const stopListening = keyboard.onSettled(() => revealSoon())
    return () => {
      isWanted.current = false
      stopListening()
      scheduler.cancel()
    }
  }, [active, scheduler])
  return scheduleReveal
}
