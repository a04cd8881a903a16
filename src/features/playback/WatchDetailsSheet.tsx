import { StyleSheet, type DimensionValue } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DeferredContent } from '@/design/sheet/DeferredContent'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import type { WatchDetailsEntry } from './parts/WatchWorkspace'

interface WatchDetailsSheetProps {
  details: WatchDetailsEntry | null
  open: boolean
  height?: DimensionValue
  presentation?: 'inline' | 'sheet'
  onClose: () => void
}

export function WatchDetailsSheet({
  details,
  open,
  height = '70%',
  presentation = 'inline',
  onClose,
}: WatchDetailsSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const close = message(locale, 'consumerDialog.closeSheet')
  return (
    <BottomSheet
      testID="watch-details"
      presentation={presentation}
      visible={open && details !== null}
      onClose={onClose}
      closeLabel={close}
      style={{ height, bottom: 0, paddingBottom: bottom }}
    >
      <SheetHeader title={details?.label} closeLabel={close} onClose={onClose} layout={styles.header} />
      <DeferredContent>
        <SheetScrollView contentContainerStyle={styles.body}>{details?.body}</SheetScrollView>
      </DeferredContent>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  header: {
    paddingHorizontal: web.gutter,
    paddingBottom: theme.space[12],
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: web.line,
  },
  body: { padding: web.gutter },
})
