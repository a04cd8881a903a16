import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { noBreakSeparators } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { DoneMark } from '@/design/pieces/DoneMark'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'

interface ReportDoneSheetProps {
  open: boolean
  authorName: string
  canBlock: boolean
  busy: boolean
  onBlock: () => void
  onClose: () => void
  onHidden: () => void
}

/** Confirms a report and offers to block the comment's author. */
export function ReportDoneSheet({
  open,
  authorName,
  canBlock,
  busy,
  onBlock,
  onClose,
  onHidden,
}: ReportDoneSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const close = message(locale, 'common.close')
  return (
    <BottomSheet
      testID="report-done-sheet"
      visible={open}
      onClose={onClose}
      onHidden={onHidden}
      locked={busy}
      closeLabel={close}
      style={[styles.sheet, { paddingBottom: bottom + theme.space[16] }]}
    >
      <SheetHeader
        mark={<DoneMark />}
        title={message(locale, 'report.thanksTitle')}
        sub={message(locale, 'report.doneLead')}
        closeLabel={close}
        closeDisabled={busy}
        onClose={onClose}
      />
      {canBlock && (
        <SheetScrollView>
          <KCard tone="surface2">
            <View style={styles.card}>
              <Text style={styles.name}>{authorName}</Text>
              <Text style={styles.text}>{message(locale, 'report.blockLead')}</Text>
              <KButton size="l" variant="tonal" loading={busy} onPress={onBlock}>
                {message(locale, 'report.blockAuthor', { name: authorName })}
              </KButton>
              <Text style={styles.hint}>
                {noBreakSeparators(message(locale, 'comments.blockHintSettings'))}
              </Text>
            </View>
          </KCard>
        </SheetScrollView>
      )}
      <KButton size="l" variant="primary" disabled={busy} onPress={onClose}>
        {message(locale, 'report.done')}
      </KButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '90%', gap: theme.space[20], paddingHorizontal: web.gutter },
  card: { gap: theme.space[8] },
  name: { ...appText.titleSm, color: web.text1 },
  text: { ...appText.body, color: web.text2 },
  hint: { ...appText.caption, color: web.text3, textAlign: 'center' },
})
