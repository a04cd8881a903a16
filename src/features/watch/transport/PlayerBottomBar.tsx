import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { overVideo } from '../overVideo'
import { SeekBar } from './SeekBar'

const { clock } = vordaTheme.component.playerGesture.base.enabled

interface PlayerBottomBarProps {
  playedFraction: SharedValue<number>
  position: number
  duration: number
  fullscreen: boolean
  briefClock: boolean
  notice: ReactNode
  corner: ReactNode
  onInset: (height: number) => void
  onScrub: (second: number | null) => void
  onSeek: (seconds: number) => void
  onStep: (direction: -1 | 1) => void
}

/**
 * The clock, the buttons in the corner and the seek bar. The seek bar is at the video's lower edge; in
 * fullscreen it is above the clock.
 */
export function PlayerBottomBar({
  fullscreen,
  briefClock,
  notice,
  corner,
  onInset,
  ...seekBarProps
}: PlayerBottomBarProps) {
  const { position, duration } = seekBarProps
  const seekBar = <SeekBar {...seekBarProps} atEdge={!fullscreen} />
  return (
    <View
      testID="player-transport"
      onLayout={({ nativeEvent }) => onInset(nativeEvent.layout.height)}
      style={[styles.bar, fullscreen && styles.raised]}
    >
      {notice}
      {fullscreen && <View style={styles.inset}>{seekBar}</View>}
      <View style={styles.row}>
        <Text testID="player-clock" style={[overVideo.text, styles.clock]}>
          {clockLabel(position)}
          {!briefClock && <Text style={styles.rest}>{`\u00A0/ ${clockLabel(duration)}`}</Text>}
        </Text>
        <View style={styles.corner}>{corner}</View>
      </View>
      {!fullscreen && seekBar}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  raised: { paddingBottom: theme.space[24] },
  inset: { paddingHorizontal: theme.space[12], pointerEvents: 'box-none' },
  /** In front of the seek bar, whose touch area extends behind the corner's buttons. */
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: theme.space[12],
    zIndex: 1,
    pointerEvents: 'box-none',
  },
  corner: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: theme.space[4],
    pointerEvents: 'box-none',
  },
  /** The clock keeps its width when the buttons in the corner need more room. */
  clock: {
    flexShrink: 0,
    color: web.text1,
    fontSize: clock.fontSize,
    lineHeight: clock.height,
    fontWeight: '400',
    fontVariant: ['tabular-nums'],
    pointerEvents: 'none',
  },
  rest: { opacity: clock.restOpacity },
})
