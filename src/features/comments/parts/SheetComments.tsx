import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatCompactCount } from '@/copy/format'
import { message } from '@/copy/message'
import { DeferredContent } from '@/design/sheet/DeferredContent'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SHEET_HEAD_ROOM, WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { theme, web } from '@/design/theme'
import { keyboard } from '@/platform/keyboard'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import type { CommentChannel } from '../CommentChannel'
import { useCommentLayoutValue } from '../useCommentLayoutValue'
import { SheetCommentList, type SheetCommentListProps } from './SheetCommentList'
import { useBlurOnKeyboardHide } from './useBlurOnKeyboardHide'
import { useCommentThread } from './useCommentThread'

/** Time until the comment field gets the focus. The sheet slides in first. */
const FOCUS_AFTER_MS = 300

export interface SheetCommentsProps extends Omit<SheetCommentListProps, 'threadState'> {
  thread: CommentThreadRef
  channel?: CommentChannel
  onSeek?: (seconds: number) => void
  /** Number of comments that the header shows until the list has loaded. */
  total: number | null
  subtitle?: string
  /** Each new value focuses the comment field. */
  focus?: unknown
  onClose: () => void
}

/** The content of the comment sheet: its header, the list and the composer. */
export function SheetComments({
  thread,
  channel,
  onSeek,
  total,
  subtitle,
  focus,
  onClose,
  ...listProps
}: SheetCommentsProps) {
  const { layoutStore } = listProps
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const threadState = useCommentThread(thread, channel, onSeek)
  const { inputRef, writable } = threadState
  const count = threadState.total ?? total
  const headerHeight = useCommentLayoutValue(layoutStore, state => state.head)
  const writingMode = useCommentLayoutValue(layoutStore, state => state.writing)
  useBlurOnKeyboardHide(writingMode !== null)

  // Focuses the comment field once for each new `focus`. The field is rendered only after the first page of
  // comments has loaded, and the sheet has to slide in first.
  const focusedFor = useRef<unknown>(null)
  useEffect(() => {
    if (focus == null || !writable || focusedFor.current === focus) return
    const timer = setTimeout(() => {
      focusedFor.current = focus
      inputRef.current?.focus()
    }, FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [focus, writable, inputRef])

  return (
    <>
      <SheetHeader
        title={message(locale, 'comments.title')}
        count={count ? formatCompactCount(count, locale) : undefined}
        sub={subtitle}
        closeLabel={say('close')}
        closeTestID="close-comments"
        onClose={onClose}
        onLayout={({ nativeEvent }) =>
          layoutStore.measure('head', SHEET_HEAD_ROOM + nativeEvent.layout.height)
        }
        layout={styles.header}
      />
      <View style={styles.fill}>
        <DeferredContent>
          <SheetCommentList {...listProps} threadState={threadState} />
        </DeferredContent>
      </View>
      {writingMode === 'comment' && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.scrim, { height: headerHeight }]}
        >
          <Pressable onPress={keyboard.dismiss} style={styles.fill} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: web.gutter, paddingBottom: theme.space[8] },
  fill: { flex: 1 },
  scrim: { position: 'absolute', top: 0, left: 0, right: 0, ...WRITING_SCRIM },
})
