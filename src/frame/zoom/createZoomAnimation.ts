import { ReduceMotion, withTiming, type SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { createStore } from '@/rules/createStore'
import { computeZoom, INITIAL_ZOOM_GEOMETRY, type Box, type ZoomGeometry } from '@/rules/shell/computeZoom'
import { shouldZoomBack, ZOOM_SCROLL_LIMIT, type PageRemoval } from '@/rules/shell/shouldZoomBack'
import { MORPH_EASE } from '../morph/morphMotion'
import { setTabsCovered, setPostersHidden, nextPageLevel } from './zoomValues'

const IN = { duration: 450, easing: MORPH_EASE }
const BACK = { duration: 380, easing: MORPH_EASE }
/** A fade is not motion, so it also runs with reduced motion. */
const FADE = { duration: 150, reduceMotion: ReduceMotion.Never }

const READY_MS = 250
const SETTLED_MS = 80
const GIVE_UP_MS = 1200

interface ZoomAnimationOptions {
  card: Box
  fill: boolean
  /** How long the card's picture stays over the poster after landing, in milliseconds. */
  hold: number
  reducedMotion: boolean
  /** Progress of the animation: 0 at the card, 1 when the page is in place. */
  progress: SharedValue<number>
  geometry: SharedValue<ZoomGeometry>
  /** Opacity of the card's picture over the page. */
  cover: SharedValue<number>
}

/** What `ZoomingStage` renders. Boxes are in window coordinates, and null until they are measured. */
interface ZoomView {
  stage: Box | null
  poster: Box | null
  landed: boolean
}

type Phase = 'waiting' | 'flying' | 'landed' | 'away' | 'returning' | 'given up'

/**
 * Controls the animation of a page out of a card and back. The page stays invisible until it is ready, for at
 * most `GIVE_UP_MS`. During the opening animation and up to `hold` milliseconds after it, the card's picture
 * stays over the page.
 */
export function createZoomAnimation({
  card,
  fill,
  reducedMotion,
  progress,
  geometry,
  cover,
  hold: initialHold,
}: ZoomAnimationOptions) {
  const animationId = {}
  const pageLevel = nextPageLevel()
  const view = createStore<ZoomView>({ stage: null, poster: null, landed: false })
  let phase: Phase = 'waiting'
  let hold = initialHold
  let isCoverReady = false
  let isPosterSettled = false
  let isRemoved = false
  let scrollOffset = 0
  let settleTimer: ReturnType<typeof setTimeout> | undefined
  let coverTimer: ReturnType<typeof setTimeout> | undefined

  const updateView = (changes: Partial<ZoomView>) => view.set({ ...view.get(), ...changes })

  const zoomFor = (stage: Box) => computeZoom({ card, poster: view.get().poster, stage, fill })

  /** True after the opening animation, until the card's picture is removed from the page. */
  const isPageCovered = () => phase === 'landed' && coverTimer !== undefined

  /** Removes the card's picture from the page. */
  function uncover(how: 'fade' | 'instantly') {
    clearTimeout(coverTimer)
    coverTimer = undefined
    cover.set(how === 'fade' ? withTiming(0, FADE) : 0)
  }

  function land() {
    if (isRemoved || phase === 'returning') return
    setPostersHidden(animationId, false)
    // False if `away` was called during the animation.
    if (phase === 'flying') {
      phase = 'landed'
      setTabsCovered(pageLevel, true)
      coverTimer = setTimeout(uncover, hold, 'fade')
    }
    updateView({ landed: true })
  }

  function startIfReady() {
    const { stage, poster } = view.get()
    const isTargetKnown = fill || (poster !== null && isPosterSettled)
    if (isRemoved || phase !== 'waiting' || !stage || !isTargetKnown) return
    const { morph, geometry: startGeometry } = zoomFor(stage)
    // Waits for the card's picture, at most `READY_MS`. With `morph`, the picture doesn't report loading.
    if (!isCoverReady && !morph) return
    phase = 'flying'
    geometry.set(startGeometry)
    if (reducedMotion) {
      progress.set(1)
      return land()
    }
    setPostersHidden(animationId, true)
    progress.set(withTiming(1, IN, finished => void (finished && scheduleOnRN(land))))
  }

  /** Adjusts the animation when the page's layout changes during or after it. */
  function updateGeometry() {
    const { stage } = view.get()
    if (stage && (phase === 'flying' || phase === 'landed' || phase === 'away'))
      geometry.set(zoomFor(stage).geometry)
  }

  /** Shows the page without an animation if it takes too long to get ready. */
  function giveUp() {
    if (phase !== 'waiting') return
    phase = 'given up'
    geometry.set({ ...INITIAL_ZOOM_GEOMETRY, shown: 1 })
    progress.set(1)
    cover.set(0)
    setTabsCovered(pageLevel, true)
    updateView({ landed: true })
  }

  function coverReady() {
    isCoverReady = true
    startIfReady()
  }

  return {
    get: view.get,
    subscribe: view.subscribe,
    coverReady,

    /** Starts the time limits of the animation. Returns the function to call when the page is removed. */
    start() {
      isRemoved = false
      const timers = [setTimeout(coverReady, READY_MS), setTimeout(giveUp, GIVE_UP_MS)]
      return () => {
        isRemoved = true
        for (const timer of [...timers, settleTimer, coverTimer]) clearTimeout(timer)
        setPostersHidden(animationId, false)
        setTabsCovered(pageLevel, false)
      }
    },

    setStage(stage: Box) {
      updateView({ stage })
      updateGeometry()
      startIfReady()
    },

    setPoster(rect: Box) {
      const previous = view.get().poster
      const isSamePosition = previous?.x === rect.x && previous.y === rect.y
      // The height needs no check, because all posters have the same aspect ratio.
      if (isSamePosition && previous.width === rect.width) return
      updateView({ poster: rect })
      // Posters are centred, so any noticeable change of the width also changes the position.
      if (isSamePosition) return
      updateGeometry()
      if (isPosterSettled || isRemoved) return
      // The page may still move the poster while it loads, so the animation waits until the poster stays.
      clearTimeout(settleTimer)
      settleTimer = setTimeout(() => {
        isPosterSettled = true
        startIfReady()
      }, SETTLED_MS)
    },

    /** Call when the page scrolls. The card's picture doesn't scroll along, so it is removed at once. */
    scrolled(y: number) {
      scrollOffset = y
      if (y > ZOOM_SCROLL_LIMIT && isPageCovered()) uncover('instantly')
    },

    /** Call when the page has no poster for the card's picture to cover. */
    withoutPoster() {
      hold = 0
      if (isPageCovered()) uncover('fade')
    },

    /** Call when the page closes with its own animation. */
    away() {
      phase = 'away'
      uncover('instantly')
      setTabsCovered(pageLevel, false)
    },

    /** Returns whether the page flies back to its card before it is removed. */
    shouldGoBack(removal: Pick<PageRemoval, 'action' | 'onTop'>) {
      const hasZoomedIn = phase === 'flying' || phase === 'landed'
      return shouldZoomBack({ ...removal, hasZoomedIn, scrolled: scrollOffset, reducedMotion })
    },

    /** Flies back to the card from the page's current position, then calls `remove`. */
    goBack(remove: () => void) {
      phase = 'returning'
      clearTimeout(coverTimer)
      cover.set(1)
      setTabsCovered(pageLevel, false)
      setPostersHidden(animationId, true)
      function finish() {
        if (isRemoved) return
        remove()
        setPostersHidden(animationId, false)
      }
      progress.set(withTiming(0, BACK, finished => void (finished && scheduleOnRN(finish))))
    },
  }
}

export type ZoomAnimation = ReturnType<typeof createZoomAnimation>
