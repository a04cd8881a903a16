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
import type { NextWatch } from '@/rules/watch/nextWatch'
import { PLAYER_TEXTS } from '@/rules/watch/playerTexts'
import { coverLook } from './coverLook'

interface EndCardProps {
  next: NextWatch['nextEpisode']
  locked: boolean
  /** Until the next episode starts by itself, or null. */
  seconds: number | null
  /** The height that the controls take. */
  bottom: number
  /** There is little height: what can be done without goes, and the rest moves together. */
  low: boolean
  /** There is so little that the buttons alone stay. */
  tight: boolean
  onNext: () => void
  onCancel: () => void
  onReplay: () => void
  /** Takes the episode back from the TV that has played it. */
  onPhone: (() => void) | null
}

/** Stands over the end of an episode and leads to the next one. */
export function EndCard(props: EndCardProps) {
  const { next, locked, seconds, bottom, low, tight, onNext, onCancel, onReplay, onPhone } = props
  const { locale } = useVorda()
  const price = next?.priceCoins

  function action() {
    if (seconds !== null) return phrase(PLAYER_TEXTS.nextIn, locale, { seconds })
    if (!locked) return phrase(PLAYER_TEXTS.watchNext, locale)
    if (!price) return phrase(PLAYER_TEXTS.watchWithCoins, locale)
    return phrase(PLAYER_TEXTS.watchFor, locale, { price: formatNumber(price, locale) })
  }

  return (
    <View testID="episode-end" style={[coverLook.cover, tight && styles.row, { bottom }]}>
      {seconds !== null && <CountSpoken from={seconds} />}
      {!low && <Text style={styles.kicker}>{phrase(PLAYER_TEXTS.upNext, locale)}</Text>}
      {next && !tight && (
        <Text numberOfLines={low ? 1 : 2} style={[coverLook.title, low && styles.beside]}>
          {next.title}
        </Text>
      )}
      <Pressable
        accessibilityRole="button"
        testID="next-episode"
        onPress={onNext}
        style={({ pressed }) => [coverLook.button, pressed && coverLook.pressed]}
      >
        <Icon
          name={locked ? 'lock' : 'playerPlay'}
          size={locked ? 15 : 14}
          color={web.onBrand}
          filled={!locked}
        />
        <Text style={coverLook.label}>{action()}</Text>
      </Pressable>
      <View style={[styles.others, low && styles.together]}>
        {seconds !== null && <Quiet onPress={onCancel}>{phrase(PLAYER_TEXTS.cancelAutoplay, locale)}</Quiet>}
        <Quiet onPress={onReplay}>{phrase(PLAYER_TEXTS.watchAgain, locale)}</Quiet>
        {onPhone && <Quiet onPress={onPhone}>{message(locale, 'tv.watchOnPhone')}</Quiet>}
      </View>
    </View>
  )
}

/** Reads aloud where the count begins, not each second of it. */
function CountSpoken({ from }: { from: number }) {
  const { locale } = useVorda()
  const [seconds] = useState(from)
  useAnnounce(phrase(PLAYER_TEXTS.nextIn, locale, { seconds }))
  return null
}

const Quiet = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.quiet}>
    <Text style={styles.quietText}>{children}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  /** Clear of the way back, as what stands below it. */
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
  /** Side by side long words take two lines. */
  quiet: { flexShrink: 1, minHeight: 36, justifyContent: 'center', paddingHorizontal: theme.space[16] },
  quietText: { ...appText.label, color: web.text1, textAlign: 'center' },
})
