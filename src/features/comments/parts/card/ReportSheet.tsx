import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KField } from '@/design/kit/KField'
import { KRadio } from '@/design/kit/KRadio'
import { KTextarea } from '@/design/kit/KTextarea'
import { Notice } from '@/design/kit/Notice'
import { ErrorText } from '@/design/pieces/ErrorText'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { kit, theme, web } from '@/design/theme'
import { REPORT_REASONS, reportReasonLabel, type ReportReason } from '@/rules/comments/reportReasons'

interface ReportSheetProps {
  open: boolean
  busy: boolean
  error: string | null
  onClose: () => void
  onHidden: () => void
  onSubmit: (reason: ReportReason, details: string) => void
}

/** The form that reports a comment. It is empty each time it opens. */
export function ReportSheet({ open, busy, error, onClose, onHidden, onSubmit }: ReportSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const [reason, setReason] = useState<ReportReason>('SPAM')
  const [details, setDetails] = useState('')
  const [wasOpen, setWasOpen] = useState(open)
  if (wasOpen !== open) {
    setWasOpen(open)
    if (open) {
      setReason('SPAM')
      setDetails('')
    }
  }
  const close = message(locale, 'common.close')
  return (
    <BottomSheet
      testID="report-sheet"
      visible={open}
      onClose={onClose}
      onHidden={onHidden}
      locked={busy}
      closeLabel={close}
      avoidKeyboard
      style={styles.sheet}
    >
      <SheetHeader
        title={message(locale, 'report.commentTitle')}
        sub={message(locale, 'report.commentLead')}
        closeLabel={close}
        closeDisabled={busy}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={styles.body}>
        <View accessibilityRole="radiogroup">
          {REPORT_REASONS.map(code => (
            <KRadio
              key={code}
              label={reportReasonLabel(code, locale)}
              checked={reason === code}
              onPress={() => setReason(code)}
            />
          ))}
        </View>
        <KField label={message(locale, 'comments.reportDetails')}>
          <KTextarea
            testID="report-details"
            accessibilityLabel={message(locale, 'comments.reportDetails')}
            maxLength={2000}
            value={details}
            onChangeText={setDetails}
          />
        </KField>
        <Notice standing mark={<Icon name="lock" size={kit.ibtnSIcon} color={web.text2} />}>
          {message(locale, 'report.privateNote')}
        </Notice>
      </SheetScrollView>
      <View style={[styles.foot, { paddingBottom: bottom + theme.space[16] }]}>
        {error && <ErrorText>{error}</ErrorText>}
        <View style={styles.buttons}>
          <KButton size="l" variant="tonal" disabled={busy} onPress={onClose} layout={styles.button}>
            {message(locale, 'common.cancel')}
          </KButton>
          <KButton
            size="l"
            variant="primary"
            testID="report-send"
            loading={busy}
            onPress={() => onSubmit(reason, details)}
            layout={styles.button}
          >
            {message(locale, 'postCopy.report')}
          </KButton>
        </View>
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '90%', paddingHorizontal: web.gutter },
  body: { gap: theme.space[16], paddingVertical: theme.space[12] },
  /** The buttons are outside the scrolling part, so that they are always visible. */
  foot: { gap: theme.space[12], paddingTop: theme.space[8] },
  /** Side by side if each label fits on one line, otherwise one below the other. */
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
  button: { flexGrow: 1, minWidth: '48.5%' },
})
