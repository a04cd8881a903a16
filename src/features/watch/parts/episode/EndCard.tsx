import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useAnnounce } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import type { NextEpisodeState } from '@/rules/watch/nextEpisodeState'
import { PLAYER_TEXTS } from '@/rules/watch/playerTexts'
import { coverStyles } from './coverStyles'

interface EndCardProps {
  next: NextEpisodeState['nextEpisode']
  locked: boolean
  /** Seconds until the next episode starts; null without a countdown. */
  seconds: number | null
  /** Height of the controls below the card, in points. */
  bottom: number
  /**
   * True when the video has little height. The heading is then left out, and the smaller buttons share a
   * line.
   */
  low: boolean
  /** True when there is room for the buttons only. */
  tight: boolean
  onNext: () => void
  onCancel: () => void
  onReplay: () => void
  /** Stops the TV, so the episode continues on the phone. Null when no TV is used. */
  onStopTv: (() => void) | null
}

export function EndCard(props: EndCardProps) {
  const { next, locked, seconds, bottom, low, tight, onNext, onCancel, onReplay, onStopTv } = props
  const { locale } = useVorda()
  const price = next?.priceCoins

  function getButtonLabel() {
    if (seconds !== null) return phrase(PLAYER_TEXTS.nextIn, locale, { seconds })
    if (!locked) return phrase(PLAYER_TEXTS.watchNext, locale)
    if (!price) return phrase(PLAYER_TEXTS.watchWithCoins, locale)
    return phrase(PLAYER_TEXTS.watchFor, locale, { price: formatNumber(price, locale) })
  }

  return (
    <View testID="episode-end" style={[coverStyles.cover, tight && styles.row, { bottom }]}>
      {seconds !== null && <CountdownAnnouncement from={seconds} />}
      {!low && <Text style={styles.kicker}>{phrase(PLAYER_TEXTS.upNext, locale)}</Text>}
      {next && !tight && (
        <Text numberOfLines={low ? 1 : 2} style={[coverStyles.title, low && styles.beside]}>
          {next.title}
        </Text>
      )}
      <Pressable
        accessibilityRole="button"
        testID="next-episode"
        onPress={onNext}
        style={({ pressed }) => [coverStyles.button, pressed && coverStyles.pressed]}
      >
        <Icon
          name={locked ? 'lock' : 'playerPlay'}
          size={locked ? 15 : 14}
          color={web.onBrand}
          filled={!locked}
        />
        <Text style={coverStyles.label}>{getButtonLabel()}</Text>
      </Pressable>
      <View style={[styles.others, low && styles.together]}>
        {seconds !== null && (
          <QuietButton onPress={onCancel}>{phrase(PLAYER_TEXTS.cancelAutoplay, locale)}</QuietButton>
        )}
        <QuietButton onPress={onReplay}>{phrase(PLAYER_TEXTS.watchAgain, locale)}</QuietButton>
        {onStopTv && <QuietButton onPress={onStopTv}>{message(locale, 'tv.watchOnPhone')}</QuietButton>}
      </View>
    </View>
  )
}

/** Announces the countdown to a screen reader once, not every second. */
function CountdownAnnouncement({ from }: { from: number }) {
  const { locale } = useVorda()
  const [seconds] = useState(from)
  useAnnounce(phrase(PLAYER_TEXTS.nextIn, locale, { seconds }))
  return null
}

const QuietButton = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.quiet}>
    <Text style={styles.quietText}>{children}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  /** Keeps the title from running under the button in the upper corner. */
  beside: { marginHorizontal: theme.space[24] },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    gap: 0,
    paddingTop: appSize.target,
  },
  kicker: { ...appText.label, fontWeight: '700', color: web.text3 },
  others: { alignItems: 'center', gap: theme.space[8] },
  together: { flexDirection: 'row', flexShrink: 1, maxWidth: '100%' },
  /** Lets long labels wrap when the buttons share a line. */
  quiet: { flexShrink: 1, minHeight: 36, justifyContent: 'center', paddingHorizontal: theme.space[16] },
  quietText: { ...appText.label, color: web.text1, textAlign: 'center' },
})
