import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatCompactCount } from '@/copy/format'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SHEET_HEAD_ROOM, WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { theme, web } from '@/design/theme'
import { ThanksButton } from '@/features/thanks/ThanksButton'
import { keyboard, keyboardHeight } from '@/platform/keyboard'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import type { CommentRoom } from '@/rules/comments/createCommentRoom'
import type { CommentChannel } from '../CommentChannel'
import type { CommentComposerProps } from '../CommentComposer'
import { CommentSettings } from '../CommentSettings'
import { useCommentRoom } from '../useCommentRoom'
import { ComposerDock } from './ComposerDock'
import { InThread } from './InThread'
import { LinkedComment } from './LinkedComment'
import { SheetList } from './SheetList'
import { ThreadComposer } from './ThreadComposer'
import { ThreadRows } from './ThreadRows'
import { useKeyboardGone } from './useKeyboardGone'
import { useThread } from './useThread'
import { useWriting } from './useWriting'

export interface SheetCommentsProps extends Pick<
  CommentComposerProps,
  'askScene' | 'currentScene' | 'onComposerThanks'
> {
  thread: CommentThreadRef
  room: CommentRoom
  /** How many comments there are, until the list knows it. */
  total: number | null
  subtitle?: string
  channel?: CommentChannel
  onThanks?: () => void
  onSeek?: (seconds: number) => void
  /** Each new value puts the cursor into the composer. */
  focus?: unknown
  /** How far the list ends above the foot of the window. */
  bottom: number
  onClose: () => void
}

const ORDERS = { TOP: 'comments.top', NEWEST: 'comments.newest' } as const

/** All that the sheet beside a video holds: its head, a list that scrolls by itself, and the composer below. */
export function SheetComments(props: SheetCommentsProps) {
  const { thread, room, subtitle, channel, onThanks, onSeek, focus, bottom, onClose } = props
  const { askScene, currentScene, onComposerThanks } = props
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const read = useThread(thread)
  const writing = useWriting(read, focus)
  const { sending } = writing
  const total = read.total ?? props.total

  const head = useCommentRoom(room, now => now.head)
  const composerHeight = useCommentRoom(room, now => now.composer)
  const writes = useCommentRoom(room, now => now.writing)
  useKeyboardGone(writes !== null)
  /** The keyboard may cover the composer, but not the comment that is changed. */
  const covered = bottom + composerHeight
  const aboveKeyboard = useAnimatedStyle(() => ({
    marginBottom: writes === 'change' ? Math.max(0, keyboardHeight.get() - covered) : 0,
  }))

  return (
    <InThread read={read} writing={writing}>
      <SheetHeader
        title={message(locale, 'comments.title')}
        count={total ? formatCompactCount(total, locale) : undefined}
        sub={subtitle}
        closeLabel={words('close')}
        closeTestID="close-comments"
        onClose={onClose}
        onLayout={({ nativeEvent }) => room.measure('head', SHEET_HEAD_ROOM + nativeEvent.layout.height)}
        layout={styles.header}
      />
      <View style={styles.fill}>
        <Animated.View style={[styles.fill, aboveKeyboard]}>
          <SheetList more={read.more} sending={sending !== null && sending.parentId === null}>
            <View
              onLayout={({ nativeEvent }) => room.measure('above', nativeEvent.layout.height)}
              style={styles.above}
            >
              <View style={styles.chips}>
                {read.hasComments &&
                  (['TOP', 'NEWEST'] as const).map(order => (
                    <KChip key={order} pressed={read.sort === order} onPress={() => read.setSort(order)}>
                      {message(locale, ORDERS[order])}
                    </KChip>
                  ))}
                {thread.kind === 'EPISODE' && onThanks && <ThanksButton onPress={onThanks} />}
                <CommentSettings chip hasComments={read.hasComments} />
              </View>
              <LinkedComment raised read={read} writing={writing} channel={channel} onSeek={onSeek} />
            </View>
            <ThreadRows
              read={read}
              writing={writing}
              channel={channel}
              onSeek={onSeek}
              onFirstHeight={height => room.measure('first', height)}
            />
          </SheetList>
        </Animated.View>
        {!read.failed && (
          <ComposerDock room={room} bottom={bottom}>
            <ThreadComposer
              sheet
              read={read}
              writing={writing}
              creator={channel}
              askScene={askScene}
              currentScene={currentScene}
              onComposerThanks={onComposerThanks}
            />
          </ComposerDock>
        )}
      </View>
      {writes && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.scrim, { height: head }]}
        >
          <Pressable onPress={keyboard.dismiss} style={styles.fill} />
        </View>
      )}
    </InThread>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: web.gutter, paddingBottom: theme.space[8] },
  fill: { flex: 1 },
  above: { gap: theme.space[12] },
  chips: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  scrim: { position: 'absolute', top: 0, left: 0, right: 0, ...WRITING_SCRIM },
})
