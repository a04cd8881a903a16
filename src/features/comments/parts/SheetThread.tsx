import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { theme } from '@/design/theme'
import { ThanksButton } from '@/features/thanks/ThanksButton'
import { keyboardHeight } from '@/platform/keyboard'
import type { CommentRoom } from '@/rules/comments/createCommentRoom'
import type { CommentChannel } from '../CommentChannel'
import { CommentSettings } from '../CommentSettings'
import { useCommentRoom } from '../useCommentRoom'
import type { CommentComposerProps } from './composer/Composer'
import { ComposerDock } from './ComposerDock'
import { InThread } from './InThread'
import { LinkedComment } from './LinkedComment'
import { SheetList } from './SheetList'
import { ThreadComposer } from './ThreadComposer'
import { ThreadRows } from './ThreadRows'
import type { Thread } from './useThread'
import { useWriting } from './useWriting'

export interface SheetThreadProps extends Pick<
  CommentComposerProps,
  'askScene' | 'currentScene' | 'onComposerThanks'
> {
  read: Thread
  room: CommentRoom
  channel?: CommentChannel
  onThanks?: () => void
  onSeek?: (seconds: number) => void
  /** Each new value puts the cursor into the composer. */
  focus?: unknown
  /** How far the list ends above the foot of the window. */
  bottom: number
}

const ORDERS = { TOP: 'comments.top', NEWEST: 'comments.newest' } as const

/** The comments in a list that scrolls by itself, and the composer below. */
export function SheetThread({
  read,
  room,
  channel,
  onThanks,
  onSeek,
  focus,
  bottom,
  ...composer
}: SheetThreadProps) {
  const { locale } = useVorda()
  const writing = useWriting(read, focus)
  const { sending } = writing
  const composerHeight = useCommentRoom(room, now => now.composer)
  const changes = useCommentRoom(room, now => now.writing === 'change')
  /** The keyboard may cover the composer, but not the comment that is changed. */
  const covered = bottom + composerHeight
  const aboveKeyboard = useAnimatedStyle(() => ({
    marginBottom: changes ? Math.max(0, keyboardHeight.get() - covered) : 0,
  }))

  return (
    <InThread read={read} writing={writing}>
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
              {read.thread.kind === 'EPISODE' && onThanks && <ThanksButton onPress={onThanks} />}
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
          <ThreadComposer {...composer} sheet read={read} writing={writing} creator={channel} />
        </ComposerDock>
      )}
    </InThread>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  above: { gap: theme.space[12] },
  chips: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
})
