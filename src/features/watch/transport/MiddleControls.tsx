import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon, type IconName } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { overVideo } from '../overVideo'
import { EDGE_SEEK_BAR_HEIGHT } from './SeekBar'

const { middle, middleFullscreen, fullscreen: corner } = vordaTheme.component.playerGesture.base.enabled

const TIGHT_GAP = theme.space[12]

interface RoundButtonProps {
  testID: string
  label: string
  icon: IconName
  size: number
  iconSize: number
  onPress: () => void
}

const RoundButton = ({ testID, label, icon, size, iconSize, onPress }: RoundButtonProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={() => onPress()}
    style={({ pressed }) => [overVideo.button, { width: size, height: size }, pressed && overVideo.pressed]}
  >
    <Icon name={icon} size={iconSize} color={web.text1} />
  </Pressable>
)

interface MiddleControlsProps {
  playing: boolean
  /** True while the video loads. A spinner then replaces the play button. */
  isLoading: boolean
  fullscreen: boolean
  /** True when the buttons share a line with the clock. */
  tight: boolean
  /** True while the number of skipped seconds is shown in place of the buttons. */
  covered: boolean
  onBack: () => void
  onPlay: () => void
  onForward: () => void
}

export function MiddleControls({
  playing,
  isLoading,
  fullscreen,
  tight,
  covered,
  onBack,
  onPlay,
  onForward,
}: MiddleControlsProps) {
  const { locale } = useVorda()
  const { sideTarget, sideIcon, playSize, playIcon, gap } = fullscreen ? middleFullscreen : middle
  const maxWidth = 2 * (sideTarget + (tight ? TIGHT_GAP : gap)) + playSize
  return (
    <View testID="player-middle" style={[styles.place, tight && styles.low, covered && styles.hidden]}>
      <View style={[styles.row, { maxWidth }]}>
        <RoundButton
          testID="player-back-10"
          label={message(locale, 'playerTransport.back10')}
          icon="replay10"
          size={sideTarget}
          iconSize={sideIcon}
          onPress={onBack}
        />
        {isLoading ? (
          // The space for the spinner, which the parent renders
          <View style={{ width: playSize }} />
        ) : (
          <RoundButton
            testID="player-play"
            label={message(locale, playing ? 'playerTransport.pause' : 'playerTransport.play')}
            icon={playing ? 'playerPause' : 'playerPlay'}
            size={playSize}
            iconSize={playIcon}
            onPress={onPlay}
          />
        )}
        <RoundButton
          testID="player-forward-10"
          label={message(locale, 'playerTransport.forward10')}
          icon="forward10"
          size={sideTarget}
          iconSize={sideIcon}
          onPress={onForward}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  low: { top: 'auto', bottom: EDGE_SEEK_BAR_HEIGHT, height: corner.target },
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    // Lets the gaps between the buttons shrink on narrow screens.
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  hidden: { opacity: 0, pointerEvents: 'none' },
})
