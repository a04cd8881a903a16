import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { overVideo } from '../../overVideo'
import { WatchIcon } from '../../WatchIcon'

export function ReportPlaybackButton({ onPress }: { onPress: () => void }) {
  const { locale } = useVorda()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={message(locale, 'watch.reportPlaybackProblem')}
      onPress={onPress}
      style={[overVideo.button, styles.button]}
    >
      <WatchIcon name="flag" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: appSize.target, height: appSize.target },
})
