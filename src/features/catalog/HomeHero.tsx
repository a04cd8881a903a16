import { useDeferredValue, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useScrollClearOfOverlay } from '@/design/screen/useScrollClearOfOverlay'
import { kit, theme } from '@/design/theme'
import { useFocusWithin } from '@/platform/focusWithin'
import { useScreenReader } from '@/platform/screenReader'
import { homeHeroAction, homeHeroLabels, type ResumeEpisodes } from '@/rules/catalog/homeHeroAction'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { openWork } from './openFromCard'
import { AutoplayTimer } from './parts/hero/AutoplayTimer'
import { HeroRing } from './parts/hero/HeroRing'
import { HeroDots } from './parts/hero/HeroDots'
import { CARD_W, STAGE, CAPTION_TOP } from './parts/hero/heroSizes'
import { HeroCaption } from './parts/hero/HeroCaption'
import { useCarousel } from './parts/hero/useCarousel'
import { useHeroActive } from './parts/hero/useHeroActive'
import { useFirstPictureLoaded } from './parts/hero/useFirstPictureLoaded'
import { useHeroPlayButton } from './parts/hero/useHeroPlayButton'

export { CARD_H, CARD_W, STAGE } from './parts/hero/heroSizes'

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

/** The posters of the hero, and below them the title, the play button and the dots. */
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
  const heroId = useId()
  const zoomIdOf = (index: number) => `${heroId}${index}`
  const middleCardRef = useRef<View>(null)
  const active = useHeroActive(visible)
  const screenReaderOn = useScreenReader()
  const { inside: hasFocusWithin, focusProps } = useFocusWithin()
  const [timerRestarts, setTimerRestarts] = useState(0)
  const restartTimer = () => setTimerRestarts(count => count + 1)

  function openWorkAt(index: number) {
    const work = works[index]
    if (!work) return
    const uri = workArtwork(work)
    // `cap` chooses the poster's file. "copy" is the one that the hero has already loaded.
    const cap = uri === work.posterUrl ? 'copy' : undefined
    openWork(work.slug, zoomIdOf(index), { view: middleCardRef.current, uri, cap })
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
  // True when the posters beside the first one may render. Deferred, so that rendering them doesn't interrupt
  // animations.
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

  const buttonProps = useScrollClearOfOverlay()
  const { title } = work
  // `HeroCaption` reserves the height of the longest title, so that the button below it doesn't move.
  const longestTitle = works.reduce(
    (longest, { title: candidate }) => (candidate.length > longest.length ? candidate : longest),
    '',
  )
  const { text, spoken, icon } = homeHeroLabels[action.kind]
  // The hero doesn't turn by itself while a screen reader is on or the hero has the focus. Otherwise the work
  // could change before the viewer has heard its title or opened it.
  const autoplays = active && count > 1 && !held && !loading && !screenReaderOn && !hasFocusWithin
  return (
    <View {...focusProps} style={styles.stage}>
      <HeroRing
        works={works}
        middleIndex={middleIndex}
        title={title}
        position={position}
        gesture={gesture}
        middleCardRef={middleCardRef}
        zoomIdOf={zoomIdOf}
        showsNeighbours={showsNeighbours}
        onPictureLoad={onPictureLoad}
        onTurn={turn}
        onOpen={() => {
          openPage()
          restartTimer()
        }}
      />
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
        // A changed `key` restarts the timer.
        <AutoplayTimer key={`${count} ${selectedIndex} ${timerRestarts}`} onTurn={() => step(1)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { minHeight: STAGE, paddingTop: CAPTION_TOP, paddingBottom: 4.5, overflow: 'hidden' },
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
