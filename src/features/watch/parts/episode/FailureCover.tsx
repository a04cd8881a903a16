import { Pressable, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { dimmed } from '@/design/kit/control'
import { LiveText } from '@/design/pieces/LiveText'
import { theme } from '@/design/theme'
import { phrase } from '@/rules/phrase'
import { FAILURE_TEXTS, PLAYER_TEXTS } from '@/rules/watch/playerTexts'
import { coverLook } from './coverLook'
import type { PlaybackTrouble } from './createEpisodeStore'

interface FailureCoverProps {
  trouble: PlaybackTrouble
  onRetry: () => void
  onLeave: () => void
}

/** Keeps large text clear of the button in the upper corner. */
const besideLeave = { paddingHorizontal: theme.space[24] }

export function FailureCover({ trouble, onRetry, onLeave }: FailureCoverProps) {
  const { locale } = useVorda()
  const gone = trouble === 'deleted'
  const renewing = trouble === 'renewing'
  return (
    <View testID="playback-failure" style={coverLook.cover}>
      <LiveText kind="news" style={[coverLook.title, besideLeave]}>
        {phrase(renewing ? PLAYER_TEXTS.refreshing : FAILURE_TEXTS[trouble], locale)}
      </LiveText>
      {!renewing && !gone && (
        <Text style={coverLook.text}>{phrase(PLAYER_TEXTS.checkConnection, locale)}</Text>
      )}
      <Pressable
        accessibilityRole="button"
        disabled={renewing}
        onPress={gone ? onLeave : onRetry}
        style={({ pressed }) => [coverLook.button, pressed && coverLook.pressed, renewing && dimmed]}
      >
        <Text style={coverLook.label}>{message(locale, gone ? 'watch.backToWork' : 'common.retry')}</Text>
      </Pressable>
    </View>
  )
}
