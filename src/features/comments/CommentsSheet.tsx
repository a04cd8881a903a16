import type { DimensionValue } from 'react-native'
import { useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useWords } from '@/client/useWords'
import { useBottomInset } from '@/design/screen/bottomInset'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { useThanksPolicyContext } from '@/features/thanks/ThanksPolicyProvider'
import { keyboard, keyboardHeight } from '@/platform/keyboard'
import { commentDockMinHeight } from '@/rules/comments/commentLayout'
import { commentWords } from '@/rules/comments/commentWords'
import { SheetComments, type SheetCommentsProps } from './parts/SheetComments'
import { CommentLayoutContext, useCommentLayoutValue } from './useCommentLayoutValue'

interface CommentsSheetProps extends Omit<SheetCommentsProps, 'thread' | 'bottom'> {
  open: boolean
  /** Null hides the sheet. */
  thread: SheetCommentsProps['thread'] | null
  onHidden?: () => void
  height?: DimensionValue
  /** Distance in points between the sheet and the bottom of the page. */
  bottom?: number
}

/** The comments of the playing video, in a sheet that leaves the video visible. */
export function CommentsSheet({
  open,
  thread,
  layoutStore,
  onThanks,
  onComposerThanks,
  onSeek,
  onClose,
  onHidden,
  height = '70%',
  bottom = 0,
  ...comments
}: CommentsSheetProps) {
  const words = useWords(commentWords)
  const insets = useSafeAreaInsets()
  const covered = useBottomInset()
  const safeBottom = bottom > 0 ? 0 : Math.max(insets.bottom, covered)
  const thanksAvailable = useThanksPolicyContext()?.available === true

  const head = useCommentLayoutValue(layoutStore, now => now.head)
  const field = useCommentLayoutValue(layoutStore, now => (now.writing ? now.field : 0))
  const tall = useAnimatedStyle(() => ({
    minHeight: open ? commentDockMinHeight(keyboardHeight.get(), bottom, safeBottom, field, head) : 0,
  }))
  function close() {
    if (keyboard.isOpen()) keyboard.dismiss()
    onClose()
  }
  return (
    <BottomSheet
      testID="comments-sheet"
      presentation="inline"
      visible={open && thread !== null}
      onClose={close}
      onHidden={onHidden}
      closeLabel={words('close')}
      avoidKeyboard
      dragGrabberAtAnyScroll={false}
      style={[{ height, bottom, paddingBottom: safeBottom }, tall]}
    >
      {thread && (
        <CommentLayoutContext value={layoutStore}>
          <SheetComments
            key={`${thread.kind}:${thread.id}`}
            {...comments}
            thread={thread}
            layoutStore={layoutStore}
            onThanks={thanksAvailable ? onThanks : undefined}
            onComposerThanks={thanksAvailable ? onComposerThanks : undefined}
            onSeek={
              onSeek &&
              (seconds => {
                close()
                onSeek(seconds)
              })
            }
            bottom={bottom + safeBottom}
            onClose={close}
          />
        </CommentLayoutContext>
      )}
    </BottomSheet>
  )
}
