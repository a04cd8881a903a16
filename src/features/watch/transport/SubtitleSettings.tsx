import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { ChoiceAccordion } from '@/design/rows/ChoiceAccordion'
import { theme, web } from '@/design/theme'
import { phrase, type Phrase } from '@/rules/phrase'
import { subtitleLanguageLabel } from '@/rules/playback/subtitleLanguageLabel'
import type { SubtitleSize } from '@/rules/playback/subtitlePreference'
import { PLAYBACK_WORDS } from './playbackWords'
import type { SubtitleState } from '@/features/playback/SubtitleState'

const SIZES = ['S', 'M', 'L'] as const
const SIZE_WORDS: Readonly<Record<SubtitleSize, Phrase>> = {
  S: PLAYBACK_WORDS.small,
  M: PLAYBACK_WORDS.medium,
  L: PLAYBACK_WORDS.large,
}
const PREVIEW_PT: Readonly<Record<SubtitleSize, number>> = { S: 13, M: 16, L: 20 }
const OFF = 'off'

interface SubtitleSettingsProps {
  subtitles: SubtitleState
  /** Returns the props that make a list close when another one opens. */
  accordionProps: (name: string) => { testID: string; open: boolean; onOpen: (open: boolean) => void }
}

export function SubtitleSettings({ subtitles, accordionProps }: SubtitleSettingsProps) {
  const { locale } = useVorda()
  const say = (words: Phrase, values?: Readonly<Record<string, string>>) => phrase(words, locale, values)
  if (!subtitles.ready) return <Text style={styles.line}>{say(PLAYBACK_WORDS.loadingPreferences)}</Text>

  const { preference, tracks, change } = subtitles
  const { enabled, size } = preference
  const language = subtitleLanguageLabel(preference.language)
  const missing = subtitles.missingPreferredLanguage
  const offChoice = { value: OFF, label: say(PLAYBACK_WORDS.off) }
  const unavailable = say(PLAYBACK_WORDS.unavailable)
  const preferredLabel = missing ? `${language} · ${unavailable}` : language

  return (
    <>
      {tracks.length === 0 && (
        <Notice testID="subtitle-unavailable">{say(PLAYBACK_WORDS.noSubtitles)}</Notice>
      )}
      {tracks.length > 0 && missing && (
        <Notice testID="subtitle-preferred-missing">
          {say(PLAYBACK_WORDS.preferredMissing, { language })}
        </Notice>
      )}
      {tracks.length > 0 && (
        <ChoiceAccordion
          {...accordionProps('subtitle-language')}
          label={say(PLAYBACK_WORDS.subtitleLanguage)}
          value={enabled ? preference.language : OFF}
          valueLabel={enabled ? preferredLabel : offChoice.label}
          choices={[
            offChoice,
            ...(missing
              ? [{ value: preference.language, label: language, note: unavailable, disabled: true }]
              : []),
            ...tracks.map(track => ({
              value: track.language,
              label: subtitleLanguageLabel(track.language),
              note: track.autoTranslated ? say(PLAYBACK_WORDS.autoTranslated) : undefined,
            })),
          ]}
          onChange={value => change(value === OFF ? { enabled: false } : { language: value, enabled: true })}
        />
      )}
      <ChoiceAccordion
        {...accordionProps('subtitle-size')}
        label={say(PLAYBACK_WORDS.subtitleSize)}
        value={size}
        valueLabel={say(SIZE_WORDS[size])}
        choices={SIZES.map(value => ({ value, label: say(SIZE_WORDS[value]) }))}
        onChange={value => change({ size: value })}
      />
      <Text testID="subtitle-size-preview" style={[styles.preview, { fontSize: PREVIEW_PT[size] }]}>
        {say(PLAYBACK_WORDS.preview)}
      </Text>
      {subtitles.loading && <Text style={styles.line}>{say(PLAYBACK_WORDS.loadingSubtitles)}</Text>}
      {subtitles.error && (
        <Notice
          kind="error"
          testID="subtitle-load-error"
          onRetry={() => subtitles.retry()}
          retryLabel={say(PLAYBACK_WORDS.retry)}
          retryTestID="retry-subtitles"
        >
          {say(PLAYBACK_WORDS.loadFailed)}
        </Notice>
      )}
      {subtitles.storageError && <Notice kind="error">{say(PLAYBACK_WORDS.notStored)}</Notice>}
    </>
  )
}

const styles = StyleSheet.create({
  line: { ...appText.label, color: web.text2, paddingVertical: theme.space[8] },
  preview: { color: web.text1, fontWeight: '400', textAlign: 'center', paddingVertical: theme.space[4] },
})
