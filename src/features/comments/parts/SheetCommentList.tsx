import { useEffect, useRef } from 'react'
import { StyleSheet, View, type ScrollView } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { useScrollEndSource } from '@/design/screen/useScrollEndSource'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { ThanksButton } from '@/features/thanks/ThanksButton'
import { keyboard, keyboardHeight } from '@/platform/keyboard'
import type { CommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { CommentComposer } from '../CommentComposer'
import { CommentSettings } from '../CommentSettings'
import { useCommentLayoutValue } from '../useCommentLayoutValue'
import type { CommentComposerProps } from './composer/SignedInCommentComposer'
import { ComposerDock } from './ComposerDock'
import { CommentThreadProvider } from './CommentThreadProvider'
import { LinkedComment } from './LinkedComment'
import { ThreadRows } from './ThreadRows'
import type { CommentThreadState } from './useCommentThread'

export interface SheetCommentListProps extends Pick<
  CommentComposerProps,
  'askScene' | 'currentScene' | 'onComposerThanks'
> {
  threadState: CommentThreadState
  layoutStore: CommentLayoutStore
  onThanks?: () => void
  /** Distance in points between the sheet's content and the bottom of the window. */
  bottom: number
}

const SORT_LABELS = { TOP: 'comments.top', NEWEST: 'comments.newest' } as const

/** The scrolling list of comments, with the composer below. */
export function SheetCommentList({
  threadState,
  layoutStore,
  onThanks,
  bottom,
  ...composerProps
}: SheetCommentListProps) {
  const { locale } = useVorda()
  const { more } = threadState
  const { subscribe, scrollProps } = useScrollEndSource()
  useEffect(() => (more ? subscribe(more) : undefined), [subscribe, more])

  const scrollRef = useRef<ScrollView>(null)

  const composerHeight = useCommentLayoutValue(layoutStore, state => state.composer)
  const isEditing = useCommentLayoutValue(layoutStore, state => state.writing === 'change')
  // While the viewer edits a comment in the list, the list ends above the keyboard.
  const heightBelowList = bottom + composerHeight
  const keyboardStyle = useAnimatedStyle(() => ({
    marginBottom: isEditing ? Math.max(0, keyboardHeight.get() - heightBelowList) : 0,
  }))

  return (
    <CommentThreadProvider threadState={threadState}>
      <Animated.View style={[styles.fill, keyboardStyle]}>
        <SheetScrollView ref={scrollRef} {...scrollProps} contentContainerStyle={styles.list}>
          <View
            onLayout={({ nativeEvent }) => layoutStore.measure('aboveFirst', nativeEvent.layout.height)}
            style={styles.above}
          >
            <View style={styles.chips}>
              {threadState.hasComments &&
                (['TOP', 'NEWEST'] as const).map(order => (
                  <KChip
                    key={order}
                    pressed={threadState.sort === order}
                    onPress={() => threadState.setSort(order)}
                  >
                    {message(locale, SORT_LABELS[order])}
                  </KChip>
                ))}
              {threadState.thread.kind === 'EPISODE' && onThanks && <ThanksButton onPress={onThanks} />}
              <CommentSettings chip hasComments={threadState.hasComments} />
            </View>
            <LinkedComment raised threadState={threadState} />
          </View>
          <ThreadRows
            threadState={threadState}
            onFirstHeight={height => layoutStore.measure('first', height)}
          />
        </SheetScrollView>
      </Animated.View>
      {!threadState.failed && (
        <ComposerDock layoutStore={layoutStore} bottom={bottom}>
          <CommentComposer
            {...composerProps}
            sheet
            threadState={threadState}
            onSending={({ parent }) => {
              keyboard.dismiss()
              // Unlike a reply, a new comment stays at the top of the list.
              if (parent === null) scrollRef.current?.scrollTo({ y: 0, animated: true })
            }}
          />
        </ComposerDock>
      )}
    </CommentThreadProvider>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { flexGrow: 1, gap: theme.space[8], paddingHorizontal: web.gutter, paddingBottom: theme.space[16] },
  above: { gap: theme.space[12] },
  chips: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
})
