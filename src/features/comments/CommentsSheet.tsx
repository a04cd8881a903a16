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
  ...commentsProps
}: CommentsSheetProps) {
  const say = useWords(commentWords)
  const insets = useSafeAreaInsets()
  const bottomInset = useBottomInset()
  // Padding at the lower end of the sheet. A sheet with space below it (`bottom`) needs none.
  const safeBottom = bottom > 0 ? 0 : Math.max(insets.bottom, bottomInset)
  const thanksAvailable = useThanksPolicyContext()?.available === true

  const headerHeight = useCommentLayoutValue(layoutStore, state => state.head)
  const fieldHeight = useCommentLayoutValue(layoutStore, state => (state.writing ? state.field : 0))
  // While the viewer writes, the header and the field must fit above the keyboard.
  const minHeightStyle = useAnimatedStyle(() => ({
    minHeight: open
      ? commentDockMinHeight(keyboardHeight.get(), bottom, safeBottom, fieldHeight, headerHeight)
      : 0,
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
      closeLabel={say('close')}
      avoidKeyboard
      dragGrabberAtAnyScroll={false}
      style={[{ height, bottom, paddingBottom: safeBottom }, minHeightStyle]}
    >
      {thread && (
        <CommentLayoutContext value={layoutStore}>
          <SheetComments
            key={`${thread.kind}:${thread.id}`}
            {...commentsProps}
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
