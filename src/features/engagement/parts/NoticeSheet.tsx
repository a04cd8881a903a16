import { StyleSheet, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import type { NoticeItem } from '@/contract/notices'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { PostBody } from '@/features/channels/PostBody'
import { usePostCopy } from '@/features/channels/usePostCopy'
import { noticeHtmlFromText } from '@/rules/engagement/noticeText'

interface NoticeSheetProps {
  notice: NoticeItem
  visible: boolean
  onClose: () => void
  onHidden: () => void
}

export function NoticeSheet({ notice, visible, onClose, onHidden }: NoticeSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const date = formatDate(notice.publishedAt, locale, { month: 'long', day: 'numeric' })
  const closeLabel = message(locale, 'notice.close')
  const copy = usePostCopy()
  return (
    <BottomSheet
      testID="notice-sheet"
      visible={visible}
      unprompted
      onClose={onClose}
      onHidden={onHidden}
      closeLabel={closeLabel}
      style={[styles.sheet, { maxHeight: 0.8 * height }]}
    >
      <SheetHeader
        title={notice.title}
        sub={message(locale, 'notice.eyebrow', { date })}
        closeLabel={closeLabel}
        closeTestID="notice-close"
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[20] }]}>
        <PostBody html={notice.html ?? noticeHtmlFromText(notice.body)} copy={copy} />
      </SheetScrollView>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: web.gutter },
  body: { paddingTop: theme.space[16] },
})
