import { StyleSheet, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'

/** Covers the picture of a work that this viewer may not watch yet. */
export const LockCover = () => (
  <View aria-hidden style={styles.cover}>
    <View style={styles.disc}>
      <Icon name="lock" size={20} color={web.text1} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  /** The dark disc keeps the lock visible on light pictures. */
  disc: { padding: theme.space[6], borderRadius: appRadius.pill, backgroundColor: web.scrimHalf },
})
