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

interface FlightPlan {
  card: Box
  fill: boolean
  /** How long the card's picture stays over the poster after landing, in milliseconds. */
  hold: number
  reducedMotion: boolean
  /** Progress of the animation: 0 at the card, 1 when the page is in place. */
  progress: SharedValue<number>
  geo: SharedValue<ZoomGeometry>
  /** Opacity of the card's picture over the page. */
  cover: SharedValue<number>
}

/** What `ZoomingStage` renders. Boxes are in window coordinates, and null until they are measured. */
interface FlightView {
  stage: Box | null
  poster: Box | null
  landed: boolean
}

type Phase = 'waiting' | 'flying' | 'landed' | 'away' | 'returning' | 'given up'

/** Controls the animation of a page out of a card and back, from its first layout to its removal. */
export function createZoomAnimation({
  card,
  fill,
  reducedMotion,
  progress,
  geo,
  cover,
  ...plan
}: FlightPlan) {
  const flight = {}
  const place = nextPageLevel()
  const view = createStore<FlightView>({ stage: null, poster: null, landed: false })
  let phase: Phase = 'waiting'
  let hold = plan.hold
  let ready = false
  let settled = false
  let removed = false
  let offset = 0
  let settling: ReturnType<typeof setTimeout> | undefined
  let holding: ReturnType<typeof setTimeout> | undefined

  const show = (changes: Partial<FlightView>) => view.set({ ...view.get(), ...changes })

  const aim = (stage: Box) => computeZoom({ card, poster: view.get().poster, stage, fill })

  function uncover(fade: boolean) {
    clearTimeout(holding)
    holding = undefined
    cover.set(fade ? withTiming(0, FADE) : 0)
  }

  function land() {
    if (removed || phase === 'returning') return
    setPostersHidden(flight, false)
    if (phase === 'flying') {
      phase = 'landed'
      setTabsCovered(place, true)
      holding = setTimeout(uncover, hold, true)
    }
    show({ landed: true })
  }

  function begin() {
    const { stage, poster } = view.get()
    if (removed || phase !== 'waiting' || !stage || !(fill || (poster && settled))) return
    const { morph, geometry } = aim(stage)
    if (!ready && !morph) return
    phase = 'flying'
    geo.set(geometry)
    if (reducedMotion) {
      progress.set(1)
      return land()
    }
    setPostersHidden(flight, true)
    progress.set(withTiming(1, IN, finished => void (finished && scheduleOnRN(land))))
  }

  /** Adjusts the animation when the page's layout changes during or after it. */
  function follow() {
    const { stage } = view.get()
    if (stage && (phase === 'flying' || phase === 'landed' || phase === 'away')) geo.set(aim(stage).geometry)
  }

  function giveUp() {
    if (phase !== 'waiting') return
    phase = 'given up'
    geo.set({ ...INITIAL_ZOOM_GEOMETRY, shown: 1 })
    progress.set(1)
    cover.set(0)
    setTabsCovered(place, true)
    show({ landed: true })
  }

  function coverReady() {
    ready = true
    begin()
  }

  return {
    get: view.get,
    subscribe: view.subscribe,
    coverReady,

    /** Starts the time limits of the animation. Returns the function to call when the page is removed. */
    start() {
      removed = false
      const clocks = [setTimeout(coverReady, READY_MS), setTimeout(giveUp, GIVE_UP_MS)]
      return () => {
        removed = true
        for (const clock of [...clocks, settling, holding]) clearTimeout(clock)
        setPostersHidden(flight, false)
        setTabsCovered(place, false)
      }
    },

    measured(stage: Box) {
      show({ stage })
      follow()
      begin()
    },

    poster(rect: Box) {
      const last = view.get().poster
      const still = last?.x === rect.x && last.y === rect.y
      if (still && last.width === rect.width) return
      show({ poster: rect })
      if (still) return
      follow()
      if (settled || removed) return
      clearTimeout(settling)
      settling = setTimeout(() => {
        settled = true
        begin()
      }, SETTLED_MS)
    },

    scrolled(y: number) {
      offset = y
      if (y > ZOOM_SCROLL_LIMIT && phase === 'landed' && holding !== undefined) uncover(false)
    },

    withoutPoster() {
      hold = 0
      if (phase === 'landed' && holding !== undefined) uncover(true)
    },

    away() {
      phase = 'away'
      uncover(false)
      setTabsCovered(place, false)
    },

    /** Returns whether the page flies back to its card before it is removed. */
    returns(removal: Pick<PageRemoval, 'action' | 'onTop'>) {
      const hasZoomedIn = phase === 'flying' || phase === 'landed'
      return shouldZoomBack({ ...removal, hasZoomedIn, scrolled: offset, reducedMotion })
    },

    /** Flies back to the card from the page's current position, then calls `remove`. */
    goBack(remove: () => void) {
      phase = 'returning'
      clearTimeout(holding)
      cover.set(1)
      setTabsCovered(place, false)
      setPostersHidden(flight, true)
      function finish() {
        if (removed) return
        remove()
        setPostersHidden(flight, false)
      }
      progress.set(withTiming(0, BACK, finished => void (finished && scheduleOnRN(finish))))
    },
  }
}

export type ZoomAnimation = ReturnType<typeof createZoomAnimation>
