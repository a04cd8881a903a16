import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { Modal } from '@/platform/appWindow'
import { useAsksForUpdate } from '../useUpdateAsked'

interface UpdateDialogProps {
  visible: boolean
  title: string
  body: string
  testID: string
  onBack: () => void
  /** The buttons. */
  children: ReactNode
}

/** Lies over every page and tells of a newer app. */
export function UpdateDialog({ visible, title, body, testID, onBack, children }: UpdateDialogProps) {
  useAsksForUpdate(visible)
  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
    >
      <View style={styles.scrim}>
        <View testID={testID} aria-modal accessibilityViewIsModal style={styles.card}>
          <ScrollView contentContainerStyle={styles.content}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            <Text accessibilityLiveRegion="polite" style={styles.body}>
              {body}
            </Text>
            {children}
          </ScrollView>
        </View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  scrim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space[20],
    backgroundColor: vordaTheme.color.bg['overlay-medium'],
  },
  card: {
    width: '100%',
    maxWidth: 480,
    maxHeight: '90%',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  content: { gap: theme.space[8], padding: theme.space[20] },
  title: { ...appText.title, color: web.text1 },
  body: { ...appText.body, color: web.text2, marginBottom: theme.space[12] },
})
