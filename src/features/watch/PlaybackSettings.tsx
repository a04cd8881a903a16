import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { appSize } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState, disabledStyle } from '@/design/kit/control'
import { web } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import { subtitleLanguageLabel } from '@/rules/playback/subtitleLanguageLabel'
import { overVideo } from './overVideo'
import { PlaybackSettingsSheet, type PlaybackSettingsSheetProps } from './transport/PlaybackSettingsSheet'
import { PLAYBACK_WORDS } from './transport/playbackWords'
import type { SubtitleState } from '@/features/playback/SubtitleState'

export interface PlaybackSettingsProps extends Omit<PlaybackSettingsSheetProps, 'onClose'> {
  onOpen: (open: boolean) => void
  disabled?: boolean
}

function subtitleStatus(subtitles: SubtitleState | null, locale: UiLocale): string {
  if (subtitles?.ready) {
    const { activeLanguage, error, missingPreferredLanguage, preference, tracks } = subtitles
    if (activeLanguage) {
      return error ? phrase(PLAYBACK_WORDS.notLoaded, locale) : subtitleLanguageLabel(activeLanguage)
    }
    if (preference.enabled && missingPreferredLanguage && tracks.length > 0) {
      return phrase(PLAYBACK_WORDS.without, locale, { language: subtitleLanguageLabel(preference.language) })
    }
  }
  return phrase(PLAYBACK_WORDS.off, locale)
}

/**
 * The settings button over a video, and the sheet that it opens. The parent keeps the values of all settings.
 */
export function PlaybackSettings({ onOpen, disabled = false, ...sheetProps }: PlaybackSettingsProps) {
  const { locale } = useVorda()
  const { open, subtitles } = sheetProps
  const labelParts = [
    phrase(PLAYBACK_WORDS.settings, locale),
    phrase(PLAYBACK_WORDS.subtitles, locale),
    subtitleStatus(subtitles, locale),
  ]
  return (
    <>
      <Pressable
        testID="playback-settings"
        accessibilityRole="button"
        accessibilityLabel={labelParts.join(' · ')}
        {...ariaState({ expanded: open, disabled })}
        disabled={disabled}
        onPress={() => onOpen(true)}
        style={({ pressed }) => [
          overVideo.button,
          styles.gear,
          pressed && overVideo.pressed,
          disabled && disabledStyle,
        ]}
      >
        <Icon name="gear" size={26} color={web.text1} />
      </Pressable>
      <PlaybackSettingsSheet {...sheetProps} onClose={() => onOpen(false)} />
    </>
  )
}

const styles = StyleSheet.create({
  gear: { width: appSize.target, height: appSize.target },
})
