import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useWorkDetail } from '@/client/reads'
import { appRadius, appSpace } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { Reveal } from '@/design/skeleton/Reveal'
import { web } from '@/design/theme'
import { ShelfHead } from '../../ShelfHead'
import { useRefreshCount } from '../useRefreshCount'
import { SpotlightCard } from './SpotlightCard'

/** Of its heading, with the space above it. */
const HEAD_HEIGHT = 72

const cardWidth = (windowWidth: number) => windowWidth - 2 * web.gutter
const cardHeight = (windowWidth: number) => 1.25 * cardWidth(windowWidth)

export const spotlightHeight = (windowWidth: number): number => HEAD_HEIGHT + cardHeight(windowWidth)

/** The same in every language. */
const TITLE = "PD's Pick"

interface SpotlightProps {
  /** The work that the editors have chosen. */
  slug: string
  /** Takes its place when it cannot be read. */
  fallback: string | null
  /** Another number reads again what has not come. */
  refresh: number
}

export function Spotlight({ slug, fallback, refresh }: SpotlightProps) {
  const pick = useWorkDetail(slug)
  /** What has come in its place stays there, also when the pick can be read later. */
  const [replaced, setReplaced] = useState(false)
  const other = useWorkDetail((replaced || pick.error) && fallback !== slug ? fallback : null)
  if (other.data && !replaced) setReplaced(true)
  const load = replaced || other.loading ? other : pick
  const { width } = useWindowDimensions()
  useRefreshCount(refresh, () => {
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
