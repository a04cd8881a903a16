import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { sheetRegistry } from '@/design/sheet/sheetRegistry'
import { appActivity } from '@/platform/appActivity'
import { canAutoAdvance } from '@/rules/watch/canAutoAdvance'
import { readAutoplayNext, saveAutoplayNext } from './parts/autoplayNext'

const COUNTDOWN_SECONDS = 5

interface EpisodeEnd {
  ended: boolean
  playable: boolean
  /** True while comments or settings are open over the player. The countdown then pauses. */
  held: boolean
  advance: () => void
}

/** Counts down to the next episode, unless autoplay is off or the viewer cancels the countdown. */
export function useEpisodeAutoplay({ ended, playable, held, advance }: EpisodeEnd) {
  const [enabled, setEnabled] = useState(true)
  const [countdownCanceled, setCountdownCanceled] = useState(false)
  const [seconds, setSeconds] = useState(COUNTDOWN_SECONDS)
  // True once the viewer has changed the setting. A stored value that is read later is then ignored.
  const hasChosen = useRef(false)

  useEffect(() => {
    let unmounted = false
    void readAutoplayNext().then(on => {
      if (!unmounted && !hasChosen.current) setEnabled(on)
    })
    return () => void (unmounted = true)
  }, [])

  // The next time the episode ends, the countdown starts from the beginning.
  if (!ended && (countdownCanceled || seconds !== COUNTDOWN_SECONDS)) {
    setCountdownCanceled(false)
    setSeconds(COUNTDOWN_SECONDS)
  }

  const running = canAutoAdvance({ ended, enabled, canceled: countdownCanceled, playable, held })

  const countDown = useEffectEvent(() => {
    // The countdown waits while the viewer can't see it.
    if (!appActivity.isActive() || sheetRegistry.anyCoversApp()) return
    if (seconds > 1) {
      setSeconds(seconds - 1)
      return
    }
    // Stops the timer, which would otherwise call `advance` each second until the next episode opens.
    setCountdownCanceled(true)
    advance()
  })
  useEffect(() => {
    if (!running) return
    const timer = setInterval(countDown, 1000)
    return () => clearInterval(timer)
  }, [running])

  return {
    enabled,
    running,
    seconds,
    /** Cancels only the current countdown. The next time the episode ends, a new countdown starts. */
    cancel: () => setCountdownCanceled(true),
    change(on: boolean) {
      hasChosen.current = true
      setEnabled(on)
      saveAutoplayNext(on).catch(() => null) // the choice then applies to this player only
    },
  }
}
