import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { web } from '@/design/theme'

interface PlayerCloseButtonProps {
  label: PlainMessageKey
  onPress: () => void
}

/** The button in the upper left corner that leaves the page or fullscreen. */
export function PlayerCloseButton({ label, onPress }: PlayerCloseButtonProps) {
  const { locale } = useVorda()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={message(locale, label)}
      onPress={onPress}
      style={styles.button}
    >
      <Icon name="chevronDown" size={24} color={web.text1} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: appSize.target,
    height: appSize.target,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
