import { Pressable, StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatNumber } from '@/copy/format'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import { PLAYER_TEXTS } from '@/rules/watch/playerTexts'

const MARGIN = theme.space[12]
const HEIGHT = 36

/** Returns the height of the button for the next episode, including its margins. */
export const upNextChipHeight = (fontScale: number) =>
  MARGIN + Math.max(HEIGHT, appText.label.lineHeight * fontScale) + theme.space[8]

interface UpNextChipProps {
  /** The price of the next episode in coins; null if it costs nothing or the price is unknown. */
  price: number | null
  /**
   * Distance from the video's lower edge, in points; null when the button is one of the player's controls.
   */
  bottom: number | null
  onPress: () => void
}

/** Offers the next episode shortly before the end of this one. */
export function UpNextChip({ price, bottom, onPress }: UpNextChipProps) {
  const { locale } = useVorda()
  return (
    <Pressable
      accessibilityRole="button"
      testID="up-next"
      onPress={onPress}
      style={[styles.chip, bottom !== null && [styles.floating, { bottom: bottom + MARGIN }]]}
    >
      <Text numberOfLines={1} style={styles.text}>
        {price
          ? phrase(PLAYER_TEXTS.nextFor, locale, { price: formatNumber(price, locale) })
          : phrase(PLAYER_TEXTS.next, locale)}
      </Text>
      <Icon name="chevron" size={14} color={web.text1} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', right: MARGIN, maxWidth: '93%' },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[6],
    minHeight: HEIGHT,
    paddingHorizontal: theme.space[14],
    borderRadius: appRadius.pill,
    borderWidth: appLine.width,
    borderColor: appLine.strong,
    backgroundColor: web.header,
  },
  text: { ...appText.label, flexShrink: 1, fontWeight: '700', color: web.text1 },
})
