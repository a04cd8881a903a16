import type { RefObject } from 'react'
import { StyleSheet, View, type AccessibilityActionEvent } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { useReducedMotion } from '@/design/useReducedMotion'
import { slideOffset } from '@/rules/catalog/slidePlace'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { PosterZoomSource } from '../../PosterZoomSource'
import { FadingPoster } from './FadingPoster'
import { HeroCard } from './HeroCard'
import type { useCarousel } from './useCarousel'

/** Posters more than this many places from the middle are invisible, so they are not rendered. */
const RENDERED_DISTANCE = 2

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }, { name: 'activate' }]

interface HeroRingProps extends Pick<ReturnType<typeof useCarousel>, 'position' | 'gesture'> {
  works: readonly CatalogWorkCard[]
  middleIndex: number
  /** Title of the work in the middle. */
  title: string
  middleCardRef: RefObject<View | null>
  /** Returns the id for the `PosterZoomSource` of the work at `index`. */
  zoomIdOf: (index: number) => string
  /** False while only the poster in the middle may render. */
  showsNeighbours: boolean
  onPictureLoad: (uri: string) => void
  /** Called when the viewer turns the hero with a screen reader or the arrow keys. */
  onTurn: (steps: 1 | -1) => void
  /** Called when the viewer opens the work in the middle with a screen reader. */
  onOpen: () => void
}

/** The hero's posters, which the viewer can turn by touch, with the arrow keys and with a screen reader. */
export function HeroRing({
  works,
  middleIndex,
  title,
  position,
  gesture,
  middleCardRef,
  zoomIdOf,
  showsNeighbours,
  onPictureLoad,
  onTurn,
  onOpen,
}: HeroRingProps) {
  const { locale } = useVorda()
  const reducedMotion = useReducedMotion()
  const count = works.length

  function performAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
    if (actionName === 'activate') onOpen()
    else onTurn(actionName === 'increment' ? 1 : -1)
  }

  // Enter is not handled here: browsers turn it into a click on the middle of the hero, which the tap gesture
  // handles.
  const arrowKeys = {
    onKeyDown: ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
      if (key === 'ArrowLeft') onTurn(-1)
      if (key === 'ArrowRight') onTurn(1)
    },
  }

  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View
        accessible
        focusable
        accessibilityRole="adjustable"
        accessibilityLabel={message(locale, 'homeHero.featuredStory', { title })}
        accessibilityHint={message(locale, 'homeHero.browseHint')}
        aria-valuemin={1}
        aria-valuemax={count}
        aria-valuenow={middleIndex + 1}
        aria-valuetext={`${middleIndex + 1} / ${count}`}
        accessibilityActions={ACTIONS}
        onAccessibilityAction={performAction}
        {...arrowKeys}
        style={StyleSheet.absoluteFill}
      >
        {works.map((work, index) => {
          if (!showsNeighbours && index !== middleIndex) return null
          const distance = Math.abs(slideOffset(index, middleIndex, count))
          const uri = workArtwork(work)
          return (
            <HeroCard
              key={work.id}
              ref={index === middleIndex ? middleCardRef : null}
              index={index}
              count={count}
              position={position}
              distance={distance}
              reducedMotion={reducedMotion}
            >
              {distance <= RENDERED_DISTANCE && (
                <PosterZoomSource id={zoomIdOf(index)}>
                  <FadingPoster uri={uri} onLoad={() => uri && onPictureLoad(uri)} />
                </PosterZoomSource>
              )}
            </HeroCard>
          )
        })}
      </View>
    </GestureDetector>
  )
}
