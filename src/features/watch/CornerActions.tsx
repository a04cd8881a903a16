import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { overVideo } from './overVideo'

const { target, icon: iconSize } = vordaTheme.component.playerGesture.base.enabled.fullscreen

interface CornerActionsProps {
  fullscreen?: boolean
  onFullscreen: () => void
}

/** The button that enters or exits fullscreen. */
export function CornerActions({ fullscreen = false, onFullscreen }: CornerActionsProps) {
  const { locale } = useVorda()
  return (
    <Pressable
      testID={fullscreen ? 'exit-fullscreen' : 'enter-fullscreen'}
      accessibilityRole="button"
      accessibilityLabel={message(
        locale,
        fullscreen ? 'playerTransport.exitFullscreen' : 'playerTransport.fullscreen',
      )}
      // Extends away from the seek bar, which is above the button in fullscreen, and otherwise below it.
      hitSlop={fullscreen ? { bottom: theme.space[12] } : { top: theme.space[8] }}
      onPress={() => onFullscreen()}
      style={({ pressed }) => [
        overVideo.button,
        styles.target,
        fullscreen && styles.low,
        pressed && overVideo.pressed,
      ]}
    >
      <Icon name={fullscreen ? 'minimize' : 'maximize'} size={iconSize} color={web.text1} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  target: { width: target, height: target },
  low: { height: theme.space[32] },
})
