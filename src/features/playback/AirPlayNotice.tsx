import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import type { VideoPlayer } from '@/platform/video'

interface AirPlayNoticeProps {
  active: boolean
  label: string
}

/** Covers the player while AirPlay shows its video on a TV. Never shown on Android, which has no AirPlay. */
export const AirPlayNotice = ({ active, label }: AirPlayNoticeProps) =>
  active && (
    <View style={styles.cover}>
      <Text style={styles.label}>{label}</Text>
    </View>
  )

/** Whether AirPlay shows the video on a TV. Always false, because Android has no AirPlay. */
export const useAirPlayActive = (_player: VideoPlayer): boolean => false

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space[24],
    backgroundColor: web.canvas,
    pointerEvents: 'none',
  },
  label: { ...appText.title, color: web.text1, textAlign: 'center' },
})
