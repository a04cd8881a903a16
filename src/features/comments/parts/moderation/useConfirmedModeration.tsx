import { useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View, type HostInstance } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appButton, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { dialogStyles } from '@/design/sheet/dialogStyles'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { kit, theme, web } from '@/design/theme'
import { ModalToasts } from '@/design/toast/ToastRegion'
import { useToast } from '@/design/toast/useToast'
import { useIsMounted } from '@/design/useIsMounted'
import { Modal } from '@/platform/appWindow'
import { screenReader } from '@/platform/screenReader'
import { sendModerationAction, type ModerationAction, type ModerationIntent } from './moderationRequests'

const SUCCESS_MESSAGES = {
  delete: null,
  block: 'creatorModeration.blockSuccess',
  unblock: 'creatorModeration.unblockSuccess',
} as const

function bodyKeyOf(choice: ModerationAction) {
  if (choice.intent !== 'delete') return `creatorModeration.${choice.intent}Body` as const
  return choice.thanks ? 'creatorModeration.deleteThanksBody' : 'creatorModeration.deleteBody'
}

/**
 * Asks for confirmation before a moderation action. The "Unblock" button disappears after it was pressed, so
 * the screen reader then moves to the element that `afterUnblock` returns.
 */
export function useConfirmedModeration(afterUnblock?: () => HostInstance | null) {
  const { locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const action = useAction()
  const [choice, setChoice] = useState<ModerationAction | null>(null)
  // A ref, because a second tap may come before `choice` is rendered.
  const choiceRef = useRef<ModerationAction | null>(null)
  const isMounted = useIsMounted()
  const label = (intent: ModerationIntent) => message(locale, `creatorModeration.${intent}`)

  function choose(newChoice: ModerationAction) {
    if (choiceRef.current) return
    choiceRef.current = newChoice
    setChoice(newChoice)
    action.clearFailure()
  }
  function close() {
    choiceRef.current = null
    setChoice(null)
  }
  const confirm = (onDone: (intent: ModerationIntent) => void) =>
    action.run(async () => {
      const confirmedChoice = choiceRef.current
      if (!confirmedChoice) return
      const { intent } = confirmedChoice
      await sendModerationAction(ask, confirmedChoice)
      if (!isMounted()) return
      close()
      const successKey = SUCCESS_MESSAGES[intent]
      if (successKey) toast(message(locale, successKey))
      // Waits until the dialog has closed, because nothing behind an open dialog can be focused.
      requestAnimationFrame(() => {
        if (intent === 'unblock') screenReader.focusFirst(afterUnblock?.() ?? null)
        onDone(intent)
      })
    })

  /** Returns the confirmation dialog. `onDone` is called when the service has carried out the action. */
  const panel = (onDone: (intent: ModerationIntent) => void): ReactNode => (
    <ModerationDialog
      text={choice && message(locale, bodyKeyOf(choice))}
      confirmLabel={choice ? label(choice.intent) : ''}
      error={action.error}
      busy={action.busy}
      onCancel={() => {
        if (!action.busy) close()
      }}
      onConfirm={() => void confirm(onDone)}
    />
  )
  return { busy: action.busy, label, choose, panel }
}

interface ModerationDialogProps {
  /** Null closes the dialog. */
  text: string | null
  confirmLabel: string
  error: string | null
  busy: boolean
  onCancel: () => void
  onConfirm: () => void
}

function ModerationDialog({ text, confirmLabel, error, busy, onCancel, onConfirm }: ModerationDialogProps) {
  const { locale } = useVorda()
  // Hides the dialog while another page is in front, for example after a notification.
  const isVisible = usePageInFront() && text !== null
  return (
    <Modal visible={isVisible} transparent animationType="fade" onRequestClose={onCancel}>
      <ScrollView contentContainerStyle={[dialogStyles.room, dialogStyles.scrim]}>
        <View accessibilityViewIsModal onAccessibilityEscape={onCancel} style={dialogStyles.card}>
          <DialogTitle style={styles.text}>{text}</DialogTitle>
          {error && <ErrorText>{error}</ErrorText>}
          <KButton size="l" variant="tonal" disabled={busy} onPress={onCancel}>
            {message(locale, 'common.cancel')}
          </KButton>
          <KButton
            size="l"
            testID="moderation-confirm"
            accessibilityLabel={confirmLabel}
            loading={busy}
            onPress={onConfirm}
            layout={styles.confirm}
          >
            {/* Wraps to a second line, so that a long label isn't cut off. */}
            <Text style={styles.confirmText}>{confirmLabel}</Text>
          </KButton>
        </View>
      </ScrollView>
      <ModalToasts shown={isVisible} />
    </Modal>
  )
}

const styles = StyleSheet.create({
  text: { ...appText.body, color: web.text1 },
  confirm: { height: 'auto', minHeight: kit.btn.l.height, paddingVertical: theme.space[4] },
  confirmText: { ...appButton.l.text, ...appButton.tonalText, flexShrink: 1, textAlign: 'center' },
})
