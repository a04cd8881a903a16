import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { FittedText } from '@/platform/fittedText'
import type { SubtitleState } from './SubtitleState'
import { phrase } from '@/rules/phrase'
import { subtitleLanguageLabel } from '@/rules/playback/subtitleLanguageLabel'
import { SUBTITLE_WORDS } from '@/rules/playback/subtitleWords'

interface SubtitleNoticeProps {
  subtitles: SubtitleState
  /** True when there is only room for one line. */
  singleLine?: boolean
}

/** Explains why the subtitles that the viewer turned on are not shown. */
export function SubtitleNotice({ subtitles, singleLine = false }: SubtitleNoticeProps) {
  const { locale } = useVorda()
  const { ready, preference, tracks, activeLanguage, error, missingPreferredLanguage } = subtitles
  if (!ready || !preference.enabled || tracks.length === 0) return null

  function getNoticeText() {
    if (activeLanguage !== null) return error ? phrase(SUBTITLE_WORDS.failed, locale) : null
    if (!missingPreferredLanguage) return null
    return phrase(SUBTITLE_WORDS.missing, locale, { language: subtitleLanguageLabel(preference.language) })
  }
  const text = getNoticeText()
  const TextComponent = singleLine ? FittedText : Text
  return (
    text && (
      <View style={[styles.pill, singleLine && styles.low]}>
        <TextComponent maxFontSizeMultiplier={singleLine ? 1 : undefined} style={styles.text}>
          {text}
        </TextComponent>
      </View>
    )
  )
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    maxWidth: '92%',
    paddingHorizontal: theme.space[12],
    paddingVertical: theme.space[6],
    borderRadius: appRadius.pill,
    backgroundColor: web.scrim,
    pointerEvents: 'none',
  },
  /** Moves a one-line notice further down, into the empty space above the player's clock. */
  low: { paddingVertical: 0, marginBottom: -theme.space[4] },
  text: { ...appText.label, color: web.text1, textAlign: 'center' },
})
