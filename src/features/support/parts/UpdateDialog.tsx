import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { LiveText } from '@/design/pieces/LiveText'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { dialogStyles } from '@/design/sheet/dialogStyles'
import { theme, web } from '@/design/theme'
import { Modal } from '@/platform/appWindow'
import { useMarkUpdateDialogOpen } from '../useUpdateDialogOpen'

interface UpdateDialogProps {
  visible: boolean
  title: string
  body: string
  testID: string
  onBack: () => void
  /** The buttons. */
  children: ReactNode
}

/** A dialog about a newer version of the app, above all pages. */
export function UpdateDialog({ visible, title, body, testID, onBack, children }: UpdateDialogProps) {
  useMarkUpdateDialogOpen(visible)
  return (
    <Modal visible={visible} unprompted transparent animationType="fade" onRequestClose={onBack}>
      <View style={[dialogStyles.room, dialogStyles.scrim, styles.room]}>
        <View testID={testID} aria-modal accessibilityViewIsModal style={[dialogStyles.card, styles.card]}>
          <ScrollView contentContainerStyle={styles.content}>
            <DialogTitle style={dialogStyles.title}>{title}</DialogTitle>
            <LiveText kind="news" style={styles.body}>
              {body}
            </LiveText>
            {children}
          </ScrollView>
        </View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  /** The padding is in `content`, so that it scrolls with the text. */
  card: { maxHeight: '90%', padding: 0 },
  content: { gap: theme.space[12], padding: theme.space[20] },
  body: { ...appText.body, color: web.text2 },
})
