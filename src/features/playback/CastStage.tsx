import type { ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { errorCodeOf } from '@/copy/errorKind'
import { message } from '@/copy/message'
import { appSize, appText } from '@/design/appStyles'
import { Icon, type IconName } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { overVideo } from '@/features/watch/overVideo'
import { isCastRunning } from '@/rules/playback/castPhase'
import type { EpisodeCast } from './useEpisodeCast'

interface CastStageProps {
  cast: EpisodeCast
  topTools: ReactNode
  onReplay: () => void
}

const STEP_SECONDS = 10

/** Shown in place of the player while a TV plays the episode: the TV's state, and buttons to control it. */
export function CastStage({ cast, topTools, onReplay }: CastStageProps) {
  const { locale } = useVorda()
  const { phase, error, deviceName } = cast
  const unsupported = errorCodeOf(error) === 'CAST_UNSUPPORTED'
  const device = deviceName ?? message(locale, 'tv.genericDevice')
  const waiting = phase === 'loading' || phase === 'buffering'

  function getStatusText() {
    if (waiting) return message(locale, 'tv.connecting', { device })
    if (phase === 'failed') return message(locale, unsupported ? 'tv.unsupported' : 'tv.failed')
    return message(locale, phase === 'ended' ? 'tv.finished' : 'tv.playingOnDevice', { device })
  }

  return (
    <View testID="cast-stage" style={styles.stage}>
      {/* Scrolls when the video is too low for everything, such as while the viewer writes a comment. */}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <LiveText numberOfLines={2} kind="news" style={styles.title}>
          {getStatusText()}
        </LiveText>
        {waiting && <Spinner diameter={24} color={web.text1} />}
        {isCastRunning(phase) && (
          <View style={styles.transport}>
            <Control
              icon="replay10"
              label={message(locale, 'playerTransport.back10')}
              onPress={() => cast.seekBy(-STEP_SECONDS)}
            />
            {phase === 'playing' ? (
              <Control
                large
                icon="playerPause"
                label={message(locale, 'playerTransport.pause')}
                onPress={cast.pause}
              />
            ) : (
              <Control
                large
                icon="playerPlay"
                label={message(locale, 'playerTransport.play')}
                onPress={cast.play}
              />
            )}
            <Control
              icon="forward10"
              label={message(locale, 'playerTransport.forward10')}
              onPress={() => cast.seekBy(STEP_SECONDS)}
            />
          </View>
        )}
        <View style={styles.actions}>
          {phase === 'ended' && (
            <KButton size="m" variant="brand" onPress={onReplay} layout={styles.primary}>
              {message(locale, 'work.watchAgain')}
            </KButton>
          )}
          {phase === 'failed' && !unsupported && (
            <KButton size="m" variant="brand" onPress={cast.retry} layout={styles.primary}>
              {message(locale, 'common.retry')}
            </KButton>
          )}
          <KTextButton tone="strong" size="m" onPress={cast.stop}>
            {message(locale, 'tv.watchOnPhone')}
          </KTextButton>
        </View>
      </ScrollView>
      <View style={styles.topTools}>{topTools}</View>
    </View>
  )
}

interface ControlProps {
  icon: IconName
  label: string
  large?: boolean
  onPress: () => void
}

const Control = ({ icon, label, large = false, onPress }: ControlProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={onPress}
    style={({ pressed }) => [
      overVideo.button,
      large ? styles.round : styles.target,
      pressed && overVideo.pressed,
    ]}
  >
    <Icon name={icon} size={large ? 32 : 28} color={web.text1} filled />
  </Pressable>
)

const ROUND = 64

const styles = StyleSheet.create({
  stage: {
    ...StyleSheet.absoluteFill,
    // Keeps the content below the buttons at the top, even when there is little height.
    paddingTop: appSize.target,
    backgroundColor: web.canvas,
  },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[12],
    paddingHorizontal: theme.space[24],
  },
  title: { ...appText.title, color: web.text1, textAlign: 'center' },
  transport: { flexDirection: 'row', alignItems: 'center', gap: theme.space[24] },
  target: { width: appSize.target, height: appSize.target },
  round: { width: ROUND, height: ROUND, borderRadius: ROUND / 2, backgroundColor: web.surface2 },
  actions: { alignItems: 'center', gap: theme.space[4] },
  primary: { minHeight: 44, minWidth: 160 },
  topTools: {
    position: 'absolute',
    top: 0,
    right: theme.space[4],
    flexDirection: 'row',
    alignItems: 'center',
  },
})
