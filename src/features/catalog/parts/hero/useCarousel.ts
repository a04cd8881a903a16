import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedReaction,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import { CAROUSEL_DRAG_PER_POSTER, carouselIndex, carouselSnapPosition } from '@/rules/catalog/heroCarousel'

/** The animation that turns the carousel. With reduced motion, the posters still slide, but don't rotate. */
const MOVE = { duration: 550, easing: Easing.bezier(0.2, 0.75, 0.2, 1), reduceMotion: ReduceMotion.Never }

/** A touch that moves less than this is a tap, however long it lasts. */
const TAP_PT = 6
const MAX_TAP_MS = 1e9

interface CarouselOptions {
  count: number
  /**
   * A tap up to this many points from the window's centre opens the poster there. A tap further out turns the
   * carousel.
   */
  tapDistance: number
  onOpen: (index: number) => void
  /** Called after each touch, so that the hero can restart its autoplay timer. */
  onTouched: () => void
}

/**
 * Position of the hero carousel, and the gestures that move it. When the position is a whole number, a poster
 * is in the middle.
 */
export function useCarousel({ count, tapDistance, onOpen, onTouched }: CarouselOptions) {
  const windowCentre = useWindowDimensions().width / 2
  const position = useSharedValue(0)
  const isDragging = useSharedValue(false)
  const startPosition = useSharedValue(0)
  const touchStart = useSharedValue({ x: 0, y: 0 })
  const [selectedIndex, setSelectedIndex] = useState(0)

  useAnimatedReaction(
    () => carouselIndex(position.get(), count),
    (index, previous) => {
      if (index !== previous) scheduleOnRN(setSelectedIndex, index)
    },
    [count],
  )

  /** Moves the carousel by `steps` posters, counted from the one that is nearest to the middle. */
  function snapBy(steps: number) {
    'worklet'
    position.set(withTiming(Math.round(position.get()) + steps, MOVE))
  }

  const drag = Gesture.Pan()
    .withTestId('hero-drag')
    /** Only a mostly horizontal movement starts the drag, so that the page can still scroll. */
    .manualActivation(true)
    .onBegin(({ absoluteX: x, absoluteY: y }) => touchStart.set({ x, y }))
    .onTouchesMove(({ allTouches: [finger] }, gesture) => {
      if (!finger || isDragging.get()) return
      const distanceX = Math.abs(finger.absoluteX - touchStart.get().x)
      if (distanceX > TAP_PT && distanceX > Math.abs(finger.absoluteY - touchStart.get().y))
        gesture.activate()
    })
    .onStart(() => {
      isDragging.set(true)
      cancelAnimation(position)
      startPosition.set(position.get())
    })
    .onUpdate(({ absoluteX }) => {
      if (count > 1)
        position.set(startPosition.get() - (absoluteX - touchStart.get().x) / CAROUSEL_DRAG_PER_POSTER)
    })
    .onEnd(({ absoluteX, velocityX }, success) => {
      if (!success || count < 2) return snapBy(0)
      const target = carouselSnapPosition(
        startPosition.get(),
        absoluteX - touchStart.get().x,
        velocityX / 1000, // points per millisecond
      )
      position.set(withTiming(target, MOVE))
    })
    .onFinalize(() => {
      isDragging.set(false)
      scheduleOnRN(onTouched)
    })

  const tap = Gesture.Tap()
    .withTestId('hero-tap')
    .maxDuration(MAX_TAP_MS)
    .maxDeltaX(TAP_PT)
    .maxDeltaY(TAP_PT)
    .onEnd(({ absoluteX }, success) => {
      if (!success) return
      const distanceX = absoluteX - windowCentre
      // A tap beside the middle poster turns the carousel to that side.
      if (Math.abs(distanceX) > tapDistance) return snapBy(count > 1 ? Math.sign(distanceX) : 0)
      snapBy(0)
      scheduleOnRN(onOpen, carouselIndex(position.get(), count))
    })

  /** Moves the carousel by `steps`, unless the viewer is dragging it. */
  const step = (steps: number) =>
    scheduleOnUI(() => {
      if (!isDragging.get()) snapBy(steps)
    })

  return { position, selectedIndex, gesture: Gesture.Race(drag, tap), step }
}
