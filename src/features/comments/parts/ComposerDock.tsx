import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { theme, web } from '@/design/theme'
import { keyboard, keyboardHeight } from '@/platform/keyboard'
import type { CommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { useCommentLayoutValue } from '../useCommentLayoutValue'

interface ComposerDockProps {
  layoutStore: CommentLayoutStore
  /** Distance in points between the dock and the bottom of the window while the keyboard is hidden. */
  bottom: number
  children: ReactNode
}

/**
 * Places the composer below the list of comments. While the viewer writes, the composer covers the list and
 * moves with the keyboard.
 */
export function ComposerDock({ layoutStore, bottom, children }: ComposerDockProps) {
  const { locale } = useVorda()
  const isWriting = useCommentLayoutValue(layoutStore, now => now.writing === 'comment')
  const composerHeight = useCommentLayoutValue(layoutStore, now => now.composer)
  // The keyboard first covers the space below the dock, whose height is `bottom`.
  const keyboardStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: isWriting ? -Math.max(0, keyboardHeight.get() - bottom) : 0 }],
  }))
  return (
    <>
      {isWriting && (
        <>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={message(locale, 'commentComposer.lowerKeyboard')}
            onPress={keyboard.dismiss}
            style={styles.scrim}
          />
          {/* Takes the place of the composer, which now covers the list, so that the list doesn't move. */}
          <View style={{ height: composerHeight }} />
        </>
      )}
      <Animated.View
        accessibilityViewIsModal={isWriting}
        onAccessibilityEscape={keyboard.dismiss}
        onLayout={({ nativeEvent }) => layoutStore.measureComposer(nativeEvent.layout.height)}
        style={[styles.dock, isWriting && styles.docked, keyboardStyle]}
      >
        {/* Extends the background below the composer, so that the list can't show above the keyboard. */}
        {isWriting && <View style={styles.filler} />}
        {children}
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, ...WRITING_SCRIM },
  dock: {
    paddingHorizontal: web.gutter,
    paddingVertical: theme.space[10],
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: web.line,
    backgroundColor: web.surface1,
  },
  docked: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopColor: web.text4,
    backgroundColor: web.surface2,
    boxShadow: `0 -8px 24px ${web.scrimHalf}`,
  },
  filler: { position: 'absolute', top: 0, left: 0, right: 0, height: 900, backgroundColor: web.surface2 },
})
