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

interface PlaybackFailureCoverProps {
  trouble: PlaybackTrouble
  /** True to leave out the advice, for which the video has no room. */
  brief: boolean
  onRetry: () => void
  onLeave: () => void
}

/** Keeps large text from running under the button in the upper corner. */
const titlePadding = { paddingHorizontal: theme.space[24] }

export function PlaybackFailureCover({ trouble, brief, onRetry, onLeave }: PlaybackFailureCoverProps) {
  const { locale } = useVorda()
  const isDeleted = trouble === 'deleted'
  const isRenewing = trouble === 'renewing'
  return (
    <View testID="playback-failure" style={coverStyles.cover}>
      <LiveText kind="news" style={[coverStyles.title, titlePadding]}>
        {phrase(isRenewing ? PLAYER_TEXTS.refreshing : PLAYBACK_FAILURE_TEXTS[trouble], locale)}
      </LiveText>
      {!isRenewing && !isDeleted && !brief && (
        <Text style={coverStyles.text}>{phrase(PLAYER_TEXTS.checkConnection, locale)}</Text>
      )}
      <Pressable
        accessibilityRole="button"
        disabled={isRenewing}
        onPress={isDeleted ? onLeave : onRetry}
        style={({ pressed }) => [
          coverStyles.button,
          pressed && coverStyles.pressed,
          isRenewing && disabledStyle,
        ]}
      >
        <Text style={coverStyles.label}>
          {message(locale, isDeleted ? 'watch.backToWork' : 'common.retry')}
        </Text>
      </Pressable>
    </View>
  )
}
