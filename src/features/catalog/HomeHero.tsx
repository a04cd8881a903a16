import { useDeferredValue, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { StyleSheet, View, type AccessibilityActionEvent } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useScrollClearOfOverlay } from '@/design/screen/useScrollClearOfOverlay'
import { kit, theme } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { useFocusWithin } from '@/platform/focusWithin'
import { useScreenReader } from '@/platform/screenReader'
import { homeHeroAction, homeHeroLabels, type ResumeEpisodes } from '@/rules/catalog/homeHeroAction'
import { slideOffset } from '@/rules/catalog/slidePlace'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { openWork } from './openFromCard'
import { AutoplayTimer } from './parts/hero/AutoplayTimer'
import { FadingPoster } from './parts/hero/FadingPoster'
import { HeroCard } from './parts/hero/HeroCard'
import { HeroDots } from './parts/hero/HeroDots'
import { CARD_W, STAGE, CAPTION_TOP } from './parts/hero/heroSizes'
import { HeroCaption } from './parts/hero/HeroCaption'
import { useCarousel } from './parts/hero/useCarousel'
import { useHeroActive } from './parts/hero/useHeroActive'
import { useFirstPictureLoaded } from './parts/hero/useFirstPictureLoaded'
import { useHeroPlayButton } from './parts/hero/useHeroPlayButton'
import { PosterZoomSource } from './PosterZoomSource'

export { CARD_H, CARD_W, STAGE } from './parts/hero/heroSizes'

/** Posters more than this many places from the middle are invisible, so they are not rendered. */
const RENDERED_DISTANCE = 2

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }, { name: 'activate' }]

export interface HomeHeroProps {
  works: readonly CatalogWorkCard[]
  /** The episode at which the viewer stopped, by work id. */
  resume?: ResumeEpisodes | null
  /** False once the hero has been scrolled out of the window. It then stops turning. */
  visible?: boolean
  /** True while the viewer drags the page: the hero then doesn't turn by itself. */
  held?: boolean
  /** Called with the picture of the work in the middle, or null when it has none. */
  onArt?: (art: string | null) => void
  /** Called once the first poster has loaded or takes too long. Other pictures may load then. */
  onDrawn?: () => void
}

/** A carousel of featured works that turns by itself. */
export function HomeHero({ works, ...rest }: HomeHeroProps) {
  const [first] = works
  return first ? <HeroCarousel {...rest} works={works} first={first} /> : null
}

interface HeroCarouselProps extends HomeHeroProps {
  first: CatalogWorkCard
}

function HeroCarousel({
  works,
  first,
  resume,
  visible = true,
  held = false,
  onArt,
  onDrawn,
}: HeroCarouselProps) {
  const { locale } = useVorda()
  const id = useId()
  const middleCardRef = useRef<View>(null)
  const reducedMotion = useReducedMotion()
  const active = useHeroActive(visible)
  const screenReaderOn = useScreenReader()
  const { inside: hasFocusWithin, focusProps } = useFocusWithin()
  const [timerRestarts, setTimerRestarts] = useState(0)
  const restartTimer = () => setTimerRestarts(count => count + 1)

  function openWorkAt(index: number) {
    const work = works[index]
    if (!work) return
    const uri = workArtwork(work)
    const cap = uri === work.posterUrl ? 'copy' : undefined
    openWork(work.slug, `${id}${index}`, { view: middleCardRef.current, uri, cap })
  }

  const count = works.length
  const { position, selectedIndex, gesture, step } = useCarousel({
    count,
    tapDistance: CARD_W / 2,
    onOpen: openWorkAt,
    onTouched: restartTimer,
  })
  const middleIndex = Math.min(selectedIndex, count - 1)
  const work = works[middleIndex] ?? first
  const picture = workArtwork(work)
  const { isFirstDrawn, onPictureLoad } = useFirstPictureLoaded(picture, onDrawn)
  /**
   * True when the posters beside the first one may render. Deferred, so that rendering them doesn't interrupt
   * animations.
   */
  const showsNeighbours = useDeferredValue(isFirstDrawn)

  const action = homeHeroAction(work, resume)
  const openPage = () => openWorkAt(middleIndex)
  const { loading, failed, press } = useHeroPlayButton({
    work,
    action,
    active,
    openPage,
    onFailed: restartTimer,
  })

  const reportArt = useEffectEvent((art: string | null) => onArt?.(art))
  useEffect(() => reportArt(picture), [picture])

  function turn(steps: 1 | -1) {
    if (count > 1) step(steps)
    restartTimer()
  }

  function performAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
    if (actionName !== 'activate') return turn(actionName === 'increment' ? 1 : -1)
    openPage()
    restartTimer()
  }

  /**
   * Enter is not handled here: browsers turn it into a click on the middle of the hero, which the tap gesture
   * handles.
   */
  const arrowKeys = {
    onKeyDown: ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
      if (key === 'ArrowLeft') turn(-1)
      if (key === 'ArrowRight') turn(1)
    },
  }

  const buttonProps = useScrollClearOfOverlay()
  const { title } = work
  const longestTitle = works.reduce(
    (longest, { title: candidate }) => (candidate.length > longest.length ? candidate : longest),
    '',
  )
  const { text, spoken, icon } = homeHeroLabels[action.kind]
  /**
   * The hero doesn't turn by itself while a screen reader is on or the hero has the focus. Otherwise the work
   * could change before the viewer has heard its title or opened it.
   */
  const autoplays = active && count > 1 && !held && !loading && !screenReaderOn && !hasFocusWithin
  return (
    <View {...focusProps} style={styles.stage}>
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
          style={styles.ring}
        >
          {works.map((cardWork, index) => {
            if (!showsNeighbours && index !== middleIndex) return null
            const distance = Math.abs(slideOffset(index, middleIndex, count))
            const uri = workArtwork(cardWork)
            return (
              <HeroCard
                key={cardWork.id}
                ref={index === middleIndex ? middleCardRef : null}
                index={index}
                count={count}
                position={position}
                distance={distance}
                reducedMotion={reducedMotion}
              >
                {distance <= RENDERED_DISTANCE && (
                  <PosterZoomSource id={`${id}${index}`}>
                    <FadingPoster uri={uri} onLoad={() => uri && onPictureLoad(uri)} />
                  </PosterZoomSource>
                )}
              </HeroCard>
            )
          })}
        </View>
      </GestureDetector>
      <View style={styles.caption}>
        <HeroCaption work={work} longestTitle={longestTitle} position={position} />
        <View {...buttonProps} collapsable={false} style={styles.button}>
          <KButton
            variant="primary"
            loading={loading}
            accessibilityLabel={message(locale, spoken, { title })}
            onPress={press}
            layout={styles.play}
          >
            {icon && <Icon name={icon} size={16} color={kit.primaryFg} filled />}
            {message(locale, text)}
          </KButton>
        </View>
        {failed && <ErrorText style={styles.error}>{message(locale, 'homeHero.playError')}</ErrorText>}
      </View>
      {count > 1 && <HeroDots works={works} selected={middleIndex} />}
      {autoplays && (
        <AutoplayTimer key={`${count} ${selectedIndex} ${timerRestarts}`} onTurn={() => step(1)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { minHeight: STAGE, paddingTop: CAPTION_TOP, paddingBottom: 4.5, overflow: 'hidden' },
  ring: StyleSheet.absoluteFill,
  caption: {
    flexGrow: 1,
    alignItems: 'center',
    paddingHorizontal: theme.space[24],
    paddingBottom: theme.space[14],
    gap: theme.space[12],
    pointerEvents: 'box-none',
  },
  button: { maxWidth: '100%' },
  play: { minWidth: 200 },
  error: { textAlign: 'center' },
})
