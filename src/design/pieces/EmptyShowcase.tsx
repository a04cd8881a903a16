import { useId, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg'
import { appRadius, appText, appType } from '../appStyles'
import { theme, web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { isShowcaseArt, ShowcaseArt } from './showcase/ShowcaseArt'

interface EmptyShowcaseProps {
  /** Name of the illustration, such as "series", "comments" or "search". */
  art?: string | null
  title: string
  /** Text below the title. */
  children?: ReactNode
  /** Buttons below the text. */
  action?: ReactNode
  compact?: boolean
  /** True on a sheet or in a card. The background is then lighter than that of the sheet or card. */
  raised?: boolean
  testID?: string
}

/** Shown in place of an empty list. */
export function EmptyShowcase({
  art,
  title,
  children,
  action,
  compact = false,
  raised = false,
  testID,
}: EmptyShowcaseProps) {
  const isSearch = art === 'search'
  return (
    <View
      testID={testID}
      style={[styles.card, compact && styles.compact, isSearch && styles.search, raised && styles.raised]}
    >
      <Glow {...(isSearch ? SEARCH_GLOW : GLOW)} />
      {isShowcaseArt(art) && (
        <View aria-hidden style={compact ? styles.smallArt : styles.art}>
          <ShowcaseArt kind={art} />
        </View>
      )}
      <Text
        accessibilityRole="header"
        textBreakStrategy="balanced"
        style={[styles.title, compact ? appType.title : appType.display]}
      >
        {title}
      </Text>
      {!!children && <Text style={styles.text}>{children}</Text>}
      {!!action && <View style={styles.actions}>{action}</View>}
    </View>
  )
}

/**
 * The red glow at the top of the card is an ellipse. `widthShare` and `heightShare` are its width and height,
 * as shares of the card's. `fadeEnd` is where the red has faded out, from 0 (centre) to 1 (edge).
 */
const GLOW = { opacity: 0.16, fadeEnd: 0.7, widthShare: 1.2, heightShare: 1.8 }
const SEARCH_GLOW = { opacity: 0.12, fadeEnd: 0.65, widthShare: Math.SQRT2, heightShare: 2 * Math.SQRT2 }

/**
 * Draws the glow as a circle. Stretching the SVG to the size of the card turns the circle into an ellipse,
 * whose width and height are `widthShare` and `heightShare` of the card's.
 */
function Glow({ opacity, fadeEnd, widthShare, heightShare }: typeof GLOW) {
  const gradientId = useId()
  const radius = 50
  const [width, height] = [(2 * radius) / widthShare, (2 * radius) / heightShare]
  return (
    <View aria-hidden style={styles.glow}>
      <Svg width="100%" height="100%" viewBox={`0 0 ${width} ${height}`} preserveAspectRatio="none">
        <Defs>
          <RadialGradient id={gradientId} gradientUnits="userSpaceOnUse" cx={width / 2} cy={0} r={radius}>
            <Stop offset={0} stopColor={web.brand} stopOpacity={opacity} />
            <Stop offset={fadeEnd} stopColor={web.brand} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={width} height={height} fill={`url(#${gradientId})`} />
      </Svg>
    </View>
  )
}

const GAP = theme.space[10]

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    overflow: 'hidden',
    gap: GAP,
    paddingTop: theme.space[40],
    paddingBottom: theme.space[32],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.card,
    backgroundColor: web.surface1,
  },
  compact: { paddingTop: theme.space[32], borderRadius: theme.radius.md },
  raised: { backgroundColor: web.surface2 },
  search: {
    paddingTop: theme.space[32],
    paddingHorizontal: theme.space[20],
    borderRadius: theme.radius.lg,
    borderWidth: theme.borderWidth[1],
    borderColor: vordaTheme.color.stroke['neutral-muted'],
    boxShadow: `inset 0px 1px 0px ${web.text1}09`,
  },
  glow: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  art: { marginBottom: 14 - GAP },
  smallArt: { marginBottom: 8 - GAP, transform: [{ scale: 0.85 }] },
  title: { color: web.text1, textAlign: 'center' },
  text: { ...appText.body, color: web.text2, textAlign: 'center', maxWidth: 400 },
  actions: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: theme.space[10],
    marginTop: 14 - GAP,
  },
})
