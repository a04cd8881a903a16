import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Spinner } from '@/design/kit/Spinner'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { overVideo } from '@/features/watch/overVideo'
import { clipWords } from '@/rules/shorts/clipWords'
import { HeartBurst } from './HeartBurst'
import { useClipTaps } from './useClipTaps'

interface ClipTouchAreaProps {
  active: boolean
  height: number
  /**
   * Height of the part of the video that comments or bars leave uncovered, in points. The play icon and the
   * spinner are in its middle.
   */
  uncoveredHeight: number
  /** True when the video is paused or blocked, so that a tap starts it. */
  startsOnTap: boolean
  /** True while the short has no player yet. */
  loading: boolean
  failed: boolean
  paused: boolean
  muted: boolean
  onTogglePlay: () => void
  onToggleMute: () => void
  onRetry: () => void
  /** Likes the short. Returns true if the heart should appear. */
  onDoubleTap: () => boolean
}

/**
 * Covers the whole video with a touch area: one tap plays or pauses, two taps like the short. Also shows the
 * play icon, the sound button and an error if the video failed to load.
 */
export function ClipTouchArea(props: ClipTouchAreaProps) {
  const { active, height, uncoveredHeight, startsOnTap, loading, failed, paused, muted } = props
  const { onTogglePlay, onToggleMute, onRetry, onDoubleTap } = props
  const { locale } = useVorda()
  const say = useWords(clipWords)
  const { top } = useSafeAreaInsets()
  const { bursts, endBurst, tap } = useClipTaps({ active, onSingle: onTogglePlay, onDouble: onDoubleTap })
  return (
    <>
      <Pressable
        testID="clip-tap"
        accessibilityRole="button"
        accessibilityLabel={say(startsOnTap ? 'play' : 'pause')}
        disabled={!active}
        onPress={tap}
        style={styles.fill}
      >
        {/* These icons and messages ignore touches, so a tap's position is always relative to the page. */}
        <View style={[styles.signs, { height: uncoveredHeight }]}>
          {active && startsOnTap && (
            <View style={[overVideo.button, styles.play]}>
              <Icon name="playerPlay" size={44} color={web.text1} />
            </View>
          )}
          {active && loading && !failed && <Spinner diameter={32} color={web.text1} />}
        </View>
      </Pressable>
      {bursts.map(({ id, at }) => (
        <HeartBurst key={id} at={at} onDone={() => endBurst(id)} />
      ))}
      {active && (muted || paused) && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={say(muted ? 'unmute' : 'mute')}
          onPress={onToggleMute}
          style={[styles.sound, { top: top + 12 }]}
        >
          <Icon name={muted ? 'mute' : 'volume'} size={22} color={web.text1} />
          {muted && <Text style={styles.label}>{say('tapForSound')}</Text>}
        </Pressable>
      )}
      {failed && (
        <View style={[styles.failure, { top: 0.35 * height }]}>
          <LiveText style={styles.label}>{say('failed')}</LiveText>
          <KButton size="s" onPress={onRetry}>
            {message(locale, 'common.retry')}
          </KButton>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  signs: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  play: { width: 72, height: 72 },
  sound: {
    position: 'absolute',
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[6],
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: theme.space[10],
    borderRadius: appRadius.pill,
    backgroundColor: web.scrimHalf,
  },
  failure: {
    position: 'absolute',
    left: web.gutter,
    right: 88,
    gap: theme.space[12],
    alignItems: 'flex-start',
    padding: theme.space[12],
    borderRadius: appRadius.card,
    // Keeps the text readable on a bright picture.
    backgroundColor: web.scrimHalf,
  },
  label: { ...appText.label, color: web.text1 },
})
