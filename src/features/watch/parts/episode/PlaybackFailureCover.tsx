import { Pressable, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { disabledStyle } from '@/design/kit/control'
import { LiveText } from '@/design/pieces/LiveText'
import { theme } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import { PLAYBACK_FAILURE_TEXTS, PLAYER_TEXTS } from '@/rules/watch/playerTexts'
import { coverStyles } from './coverStyles'
import type { PlaybackTrouble } from './createEpisodeStore'

interface FailureCoverProps {
  trouble: PlaybackTrouble
  onRetry: () => void
  onLeave: () => void
}

/** Keeps large text from running under the button in the upper corner. */
const titlePadding = { paddingHorizontal: theme.space[24] }

export function PlaybackFailureCover({ trouble, onRetry, onLeave }: FailureCoverProps) {
  const { locale } = useVorda()
  const gone = trouble === 'deleted'
  const renewing = trouble === 'renewing'
  return (
    <View testID="playback-failure" style={coverStyles.cover}>
      <LiveText kind="news" style={[coverStyles.title, titlePadding]}>
        {phrase(renewing ? PLAYER_TEXTS.refreshing : PLAYBACK_FAILURE_TEXTS[trouble], locale)}
      </LiveText>
      {!renewing && !gone && (
        <Text style={coverStyles.text}>{phrase(PLAYER_TEXTS.checkConnection, locale)}</Text>
      )}
      <Pressable
        accessibilityRole="button"
        disabled={renewing}
        onPress={gone ? onLeave : onRetry}
        style={({ pressed }) => [
          coverStyles.button,
          pressed && coverStyles.pressed,
          renewing && disabledStyle,
        ]}
      >
        <Text style={coverStyles.label}>{message(locale, gone ? 'watch.backToWork' : 'common.retry')}</Text>
      </Pressable>
    </View>
  )
}
