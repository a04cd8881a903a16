import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { web } from '@/design/theme'
import { useWatchFold } from '../../useWatchFold'
import { useWatchScroll } from '../../useWatchScroll'
import { leavePage } from '../useFold'

interface LeaveButtonProps {
  fullscreen: boolean
  /** Something has taken the place of the controls, and with them of the way out of fullscreen. */
  covered: boolean
  conversationOpen: boolean
  onExitFullscreen: () => void
}

/** The way out at the top of the stage: of fullscreen at the end, of the page otherwise. */
export function LeaveButton({ fullscreen, covered, conversationOpen, onExitFullscreen }: LeaveButtonProps) {
  const { locale } = useVorda()
  const fold = useWatchFold()
  const page = useWatchScroll()
  if (fullscreen ? !covered : conversationOpen || page?.conversationOpen) return null
  const label = fullscreen ? 'playerTransport.exitFullscreen' : 'watch.minimize'
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={message(locale, label)}
      onPress={fullscreen ? onExitFullscreen : (fold ?? leavePage)}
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
