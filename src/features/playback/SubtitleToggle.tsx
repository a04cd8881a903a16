import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appSize } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { web } from '@/design/theme'
import { overVideo } from '@/features/watch/overVideo'
import type { SubtitleState } from './SubtitleState'
import { phrase } from '@/rules/phrase'
import { SUBTITLE_WORDS } from '@/rules/playback/subtitleWords'

export function SubtitleToggle({ subtitles }: { subtitles: SubtitleState }) {
  const { locale } = useVorda()
  const { ready, tracks, preference, change } = subtitles
  const available = ready && tracks.length > 0
  const isOn = available && preference.enabled
  return (
    <Pressable
      testID="subtitle-toggle"
      role="switch"
      accessibilityLabel={phrase(SUBTITLE_WORDS[available ? 'subtitles' : 'unavailable'], locale)}
      aria-checked={isOn}
      aria-disabled={!available}
      disabled={!available}
      onPress={() => change({ enabled: !preference.enabled })}
      style={({ pressed }) => [
        overVideo.button,
        styles.button,
        !available && styles.missing,
        pressed && overVideo.pressed,
      ]}
    >
      <Icon name="cc" size={26} color={web.text1} />
      {isOn && <View style={styles.on} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: appSize.target, height: appSize.target },
  missing: { opacity: 0.45 },
  on: {
    position: 'absolute',
    left: 11,
    right: 11,
    bottom: 6,
    height: 3,
    borderRadius: 2,
    backgroundColor: web.brand,
  },
})
