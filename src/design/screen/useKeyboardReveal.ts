import { createContext, use, useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import type { HostInstance } from 'react-native'
import { keyboard } from '@/platform/keyboard'

type RevealAboveKeyboard = (view: HostInstance | null, stillWanted: () => boolean) => void

/** The function that scrolls for `useKeyboardReveal`. Pages and the lists of sheets provide it. */
export const KeyboardRevealProvider = createContext<RevealAboveKeyboard>(() => {})

/** Runs only the last of several requests within one frame. */
function createFrameScheduler() {
  let pending: number | null = null
  const cancel = () => {
    if (pending !== null) cancelAnimationFrame(pending)
    pending = null
  }
  return {
    cancel,
    ask(work: () => void) {
      cancel()
      pending = requestAnimationFrame(() => {
        pending = null
        work()
      })
    },
  }
}

/**
 * Keeps a view above the keyboard while it is edited. Pass the returned function to the view's `onLayout`, so
 * that the view stays visible when it grows.
 */
export function useKeyboardReveal(view: RefObject<HostInstance | null>, active: boolean): () => void {
  const reveal = use(KeyboardRevealProvider)
  const [frame] = useState(createFrameScheduler)
  const wanted = useRef(false)
  const request = () => {
    if (wanted.current) frame.ask(() => reveal(view.current, () => wanted.current))
  }
  const ask = useEffectEvent(request)

  useEffect(() => {
    if (!active) return
    wanted.current = true
    ask()
    const stopListening = keyboard.onSettled(() => ask())
    return () => {
      wanted.current = false
      stopListening()
      frame.cancel()
    }
  }, [active, frame])
  return request
}
