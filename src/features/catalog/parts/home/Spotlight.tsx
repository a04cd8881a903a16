import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useWorkDetail } from '@/client/reads'
import { appRadius, appSpace } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { Reveal } from '@/design/skeleton/Reveal'
import { web } from '@/design/theme'
import { ShelfHead } from '../../ShelfHead'
import { useOnCountChange } from '../useOnCountChange'
import { SpotlightCard } from './SpotlightCard'

/** Height of the heading with the space above it, in points. */
const HEAD_HEIGHT = 72

const cardWidth = (windowWidth: number) => windowWidth - 2 * web.gutter
const cardHeight = (windowWidth: number) => 1.25 * cardWidth(windowWidth)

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

export function Spotlight({ slug, fallback, refresh }: SpotlightProps) {
  const pickLoad = useWorkDetail(slug)
  /**
   * True once the work of `fallback` is shown. That work then stays, even if the editors' pick loads later.
   */
  const [isReplaced, setIsReplaced] = useState(false)
  const fallbackLoad = useWorkDetail((isReplaced || pickLoad.error) && fallback !== slug ? fallback : null)
  if (fallbackLoad.data && !isReplaced) setIsReplaced(true)
  const load = isReplaced || fallbackLoad.loading ? fallbackLoad : pickLoad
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
