import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useWorkDetail } from '@/client/reads'
import { appRadius, appSpace } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { Reveal } from '@/design/skeleton/Reveal'
import { web } from '@/design/theme'
import { isLargeScreen } from '@/rules/design/isLargeScreen'
import { ShelfHead } from '../../ShelfHead'
import { useOnCountChange } from '../useOnCountChange'
import { SpotlightCard } from './SpotlightCard'

/** Height of the heading with the space above it, in points. */
const HEAD_HEIGHT = 72

/** In points. On large screens, a card as high as on phones would not fit into the window. */
const LARGE_SCREEN_CARD_HEIGHT = 520

const cardWidth = (windowWidth: number) => windowWidth - 2 * web.gutter
const cardHeight = (windowWidth: number) =>
  isLargeScreen(windowWidth) ? LARGE_SCREEN_CARD_HEIGHT : 1.25 * cardWidth(windowWidth)

export const spotlightHeight = (windowWidth: number): number => HEAD_HEIGHT + cardHeight(windowWidth)

/** Not translated: the title is the same in every language. */
const TITLE = "PD's Pick"

interface SpotlightProps {
  /** Slug of the work that the editors have chosen. */
  slug: string
  /** Slug of the work to show when the chosen one fails to load. */
  fallback: string | null
  /** A changed number retries a failed load. */
  refresh: number
}

/** The recommended work, or the one of `fallback` if the recommended one fails to load. */
export function Spotlight({ slug, fallback, refresh }: SpotlightProps) {
  const pickLoad = useWorkDetail(slug)
  // True once the work of `fallback` has loaded. It then stays, even if the recommended one loads later.
  const [isReplaced, setIsReplaced] = useState(false)
  const needsFallback = (isReplaced || pickLoad.error) && fallback !== slug
  const fallbackLoad = useWorkDetail(needsFallback ? fallback : null)
  if (fallbackLoad.data && !isReplaced) setIsReplaced(true)
  const showsFallback = isReplaced || fallbackLoad.loading
  const load = showsFallback ? fallbackLoad : pickLoad
  const { width } = useWindowDimensions()
  useOnCountChange(refresh, () => {
    if (!load.data) void load.reload()
  })

  const waiting = load.loading && !load.data
  if (!waiting && !load.data) return null
  const card = { width: cardWidth(width), height: cardHeight(width) }
  return (
    <View style={styles.section}>
      <ShelfHead title={TITLE} />
      <View style={styles.card}>
        <Reveal ready={!waiting} skeleton={<Bone w={card.width} h={card.height} r={appRadius.card} />}>
          {load.data && <SpotlightCard detail={load.data} eyebrow={TITLE} {...card} />}
        </Reveal>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginTop: appSpace.section },
  card: { paddingHorizontal: web.gutter },
})
