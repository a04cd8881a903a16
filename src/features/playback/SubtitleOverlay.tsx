import { StyleSheet, Text, View } from 'react-native'
import { web } from '@/design/theme'
import type { SubtitleState } from './SubtitleState'
import { captionFontSize } from '@/rules/playback/captionFontSize'

interface SubtitleOverlayProps {
  subtitles: Pick<SubtitleState, 'text' | 'preference'>
  /** Size of the displayed video, in points. */
  frame: { width: number; height: number }
  /** Distance from the text to the bottom of the player. */
  bottom?: number
  /** True when the buttons of a small player leave no room for the text. */
  crowded?: boolean
}

/** Shows the current subtitle over the video, unless the player's buttons leave no room for it. */
export function SubtitleOverlay({ subtitles, frame, bottom = 96, crowded = false }: SubtitleOverlayProps) {
  const { text, preference } = subtitles
  if (!text || crowded) return null
  const fontSize = captionFontSize(preference.size, frame)
  return (
    <View testID="subtitles" style={[styles.place, { bottom }]}>
      <Text
        textBreakStrategy="balanced"
        style={[styles.text, { fontSize, lineHeight: Math.round(fontSize * 1.3) }]}
      >
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: '6%', right: '6%', pointerEvents: 'none' },
  text: {
    color: web.text1,
    fontWeight: '500',
    textAlign: 'center',
    textShadowColor: 'rgba(0, 0, 0, 0.95)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
  },
})
