import { StyleSheet, View } from 'react-native'
import Svg, { Text as SvgText } from 'react-native-svg'
import { useVorda } from '@/client/useVorda'
import { appSize } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { cardWords } from '@/rules/catalog/cardWords'
import { RANK_NUMERAL, rankNumeralWidth } from '@/rules/catalog/rankNumeral'
import { phrase } from '@/rules/phrase'
import { PosterCard, type PosterWork } from './PosterCard'

const { fontSize, letterSpacing, x, baseline, height } = RANK_NUMERAL
const digits = {
  fontSize,
  letterSpacing,
  x,
  y: baseline,
  fontFamily: 'sans-serif',
  fontWeight: '700',
} as const

/**
 * Shows only the outline of the rank. The second `SvgText` hides the half of the line that is inside the
 * digits.
 */
function Numeral({ rank }: { rank: number }) {
  return (
    <View aria-hidden>
      <Svg width={rankNumeralWidth(rank)} height={height}>
        <SvgText {...digits} fill="none" stroke={web.text3} strokeWidth={4} strokeLinejoin="round">
          {rank}
        </SvgText>
        <SvgText {...digits} fill={web.canvas}>
          {rank}
        </SvgText>
      </Svg>
    </View>
  )
}

/**
 * Minimum width of a card, so that the ranks 1 to 9 take the same width. Cards with a two-digit rank are
 * wider.
 */
export const TOP_CARD_WIDTH = 150

export interface TopCardProps {
  rank: number
  work: PosterWork
}

/** A poster with its rank among the most watched works. */
export function TopCard({ rank, work }: TopCardProps) {
  const { locale } = useVorda()
  return (
    <View style={styles.card}>
      <Numeral rank={rank} />
      <View style={styles.poster}>
        <PosterCard
          plain
          work={work}
          width={appSize.rankPoster}
          label={phrase(cardWords.ranked, locale, { rank, title: work.title })}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    minWidth: TOP_CARD_WIDTH,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
  },
  poster: { marginLeft: -theme.space[10] },
})
