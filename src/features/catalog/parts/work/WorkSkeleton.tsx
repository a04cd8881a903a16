import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appColumn, appLine, appRadius } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonGroup } from '@/design/skeleton/SkeletonGroup'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { vordaTheme } from '@/design/vordaTheme'
import { ZoomLanding } from '@/frame/zoom/ZoomLanding'
import type { CardArt } from '../../openFromCard'
import { PosterZoomTarget } from '../../PosterZoomTarget'
import { useWorkPosterLayout } from './useWorkPosterLayout'

const { root: tab } = vordaTheme.component.tab.base.enabled

interface WorkSkeletonProps {
  /** Picture of the card that opened the page. The page lays it over the empty place of the poster. */
  art?: CardArt | null
  bones?: boolean
  zoomElsewhere?: boolean
}

/** The placeholder for a work's page while it loads. */
export function WorkSkeleton({ art = null, bones = true, zoomElsewhere = false }: WorkSkeletonProps) {
  const { locale } = useVorda()
  const label = message(locale, 'workPage.loading')
  const { size, top, box } = useWorkPosterLayout()
  const posterStyle = [styles.poster, { marginTop: top }]
  if (!art) {
    return (
      <SkeletonGroup label={label}>
        <View style={posterStyle}>
          <ZoomLanding>
            <Bone w={size.width} h={size.height} r={theme.radius.md} />
          </ZoomLanding>
        </View>
        <Bones />
      </SkeletonGroup>
    )
  }
  return (
    <>
      <View style={posterStyle}>
        <PosterZoomTarget elsewhere={zoomElsewhere}>
          {/* Empty, because the picture of the card that opened the page covers it. */}
          <View style={box} />
        </PosterZoomTarget>
      </View>
      {bones && (
        <SkeletonGroup label={label}>
          <Bones />
        </SkeletonGroup>
      )}
    </>
  )
}

/** The placeholder for the content below the tabs. */
export const PanelSkeleton = () => <Bone h={190} r={16} />

const Pill = ({ w, h }: { w: number; h: number }) => <Bone w={w} h={h} r={appRadius.pill} />

function Bones() {
  const isLargeText = useLargeText()
  // With large text, keywords and synopsis follow the buttons, as in `WorkHero`.
  const keywordsAndSynopsis = (
    <>
      <View style={styles.keywords}>
        <Pill w={56} h={26} />
        <Pill w={72} h={26} />
        <Pill w={64} h={26} />
      </View>
      <View style={styles.synopsis}>
        <Bone h={14} />
        <Bone w="70%" h={14} />
      </View>
    </>
  )
  return (
    <View style={appColumn}>
      <View style={styles.column}>
        <View style={styles.channel}>
          <Pill w={28} h={28} />
          <Bone w={110} h={14} />
        </View>
        <Bone w={210} h={32} r={8} style={styles.title} />
        <Bone w={170} h={14} style={styles.meta} />
        {!isLargeText && keywordsAndSynopsis}
        <View style={styles.actions}>
          <Bone h={46} r={appRadius.pill} style={styles.wide} />
          <Pill w={46} h={46} />
          <Pill w={46} h={46} />
          <Pill w={46} h={46} />
        </View>
        {isLargeText && keywordsAndSynopsis}
      </View>
      <View style={styles.tabs}>
        {[80, 64, 80].map((width, index) => (
          <View key={index} style={styles.tab}>
            <Bone w={width} h={14} />
          </View>
        ))}
      </View>
      <View style={styles.panel}>
        <PanelSkeleton />
      </View>
    </View>
  )
}

const row = { flexDirection: 'row', alignItems: 'center' } as const

const styles = StyleSheet.create({
  poster: { alignItems: 'center' },
  column: { alignItems: 'center', paddingHorizontal: web.gutter },
  channel: { ...row, minHeight: 44, gap: theme.space[8], marginTop: theme.space[24] },
  title: { marginTop: theme.space[12] },
  meta: { marginTop: theme.space[14] },
  keywords: { ...row, gap: theme.space[6], marginTop: theme.space[12] },
  synopsis: { alignSelf: 'stretch', alignItems: 'center', gap: theme.space[10], marginTop: theme.space[20] },
  actions: { ...row, alignSelf: 'stretch', gap: theme.space[10], marginTop: theme.space[22] },
  wide: { flex: 1 },
  tabs: {
    flexDirection: 'row',
    gap: theme.space[8],
    marginTop: theme.space[28],
    marginHorizontal: web.gutter,
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  tab: { height: tab.minHeight, justifyContent: 'center', paddingHorizontal: tab.paddingX },
  panel: { marginTop: theme.space[24], marginHorizontal: web.gutter },
})
