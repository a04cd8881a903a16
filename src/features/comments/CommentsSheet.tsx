import { useEffect, useEffectEvent, useState } from 'react'
import { Pressable, StyleSheet, View, type DimensionValue } from 'react-native'
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatCompactCount } from '@/copy/format'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SHEET_HEAD_ROOM, WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { theme, web } from '@/design/theme'
import { useThanksPolicyContext } from '@/features/thanks/ThanksPolicyProvider'
import { keyboard, keyboardHeight } from '@/platform/keyboard'
import { commentDockMinHeight } from '@/rules/comments/commentLayout'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import { Comments, type CommentsProps } from './Comments'

interface CommentsSheetProps extends Pick<
  CommentsProps,
  | 'askScene'
  | 'channel'
  | 'currentScene'
  | 'focus'
  | 'onComposerThanks'
  | 'onDockChange'
  | 'onRequiredHeight'
  | 'onSeek'
  | 'onThanks'
  | 'thanks'
> {
  open: boolean
  /** Without one nothing is shown. */
  thread: CommentThreadRef | null
  /** As the page knows it. */
  total: number | null
  subtitle?: string
  onClose: () => void
  onHidden?: () => void
  height?: DimensionValue
  /** How far it ends above the foot of the page. */
  bottom?: number
}

/** The comments of what is playing, in a sheet within the page that leaves the video in sight. */
export function CommentsSheet({
  open,
  thread,
  total,
  subtitle,
  thanks = false,
  onThanks,
  onComposerThanks,
  onSeek,
  onClose,
  onHidden,
  height = '70%',
  bottom = 0,
  onRequiredHeight,
  onDockChange,
  ...list
}: CommentsSheetProps) {
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const insets = useSafeAreaInsets()
  const safeBottom = bottom > 0 ? 0 : insets.bottom
  const thanksAvailable = useThanksPolicyContext()?.available === true
  const [docked, setDocked] = useState(false)
  const [headerHeight, setHeaderHeight] = useState(0)
  const [need, setNeed] = useState(0)
  const [reported, setReported] = useState<{ key: string; total: number } | null>(null)
  const composerHeight = useSharedValue(0)

  const key = `${thread?.kind}:${thread?.id}`
  const totalKey = `${key}:${total}`
  const shown = reported?.key === totalKey ? reported.total : total

  const top = SHEET_HEAD_ROOM + headerHeight
  const required = open && need > 0 ? top + need + safeBottom : 0
  const tellRequired = useEffectEvent((now: number) => onRequiredHeight?.(now))
  useEffect(() => {
    if (required) tellRequired(required)
  }, [required])

  if (!open && docked) setDocked(false)
  const tellDock = useEffectEvent((now: boolean) => onDockChange?.(now))
  useEffect(() => tellDock(docked), [docked])

  const tall = useAnimatedStyle(() => ({
    minHeight: docked
      ? commentDockMinHeight(keyboardHeight.get(), bottom, safeBottom, composerHeight.get(), top)
      : 0,
  }))
  function close() {
    if (keyboard.isUp()) keyboard.dismiss()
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
      <SheetHeader
        title={message(locale, 'comments.title')}
        count={shown !== null && shown >= 1 ? formatCompactCount(shown, locale) : undefined}
        sub={subtitle}
        closeLabel={words('close')}
        closeTestID="close-comments"
        onClose={close}
        onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
        layout={styles.header}
      />
      {thread && (
        <Comments
          key={key}
          {...list}
          thread={thread}
          sheet
          compact
          thanks={thanks}
          onThanks={thanksAvailable ? onThanks : undefined}
          onComposerThanks={thanksAvailable ? onComposerThanks : undefined}
          onSeek={
            onSeek &&
            (seconds => {
              close()
              onSeek(seconds)
            })
          }
          onTotal={now => setReported({ key: totalKey, total: now })}
          onRequiredHeight={setNeed}
          onDockChange={setDocked}
          onComposerHeight={now => composerHeight.set(now)}
          dockBottom={bottom + safeBottom}
        />
      )}
      {docked && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.scrim, { height: top }]}
        >
          <Pressable onPress={keyboard.dismiss} style={styles.fill} />
        </View>
      )}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: web.gutter, paddingBottom: theme.space[8] },
  scrim: { position: 'absolute', top: 0, left: 0, right: 0, ...WRITING_SCRIM },
  fill: { flex: 1 },
})
