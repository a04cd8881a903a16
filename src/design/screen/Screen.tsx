import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react'
import { Keyboard, ScrollView, StyleSheet, View, type HostInstance } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { KEYBOARD_GAP, offsetAboveKeyboard, offsetOfField } from '@/rules/design/revealOffset'
import { appSpace } from '../appStyles'
import { theme, web } from '../theme'
import { ScrollEndProvider } from './ScrollEndProvider'
import { FieldRevealProvider } from './useFieldReveal'
import { useKeyboardHeight } from './useKeyboardHeight'
import { KeyboardRevealProvider } from './useKeyboardReveal'
import { useScrollEndSource } from './useScrollEndSource'

const BELOW_HEADER = ['left', 'right', 'bottom'] as const
const WHOLE = ['top', ...BELOW_HEADER] as const

interface PageProps {
  children?: ReactNode
  testID?: string
}

interface ScreenProps extends PageProps {
  /** False for content that scrolls by itself. */
  scroll?: boolean
  /** True for a screen without a header above it. */
  top?: boolean
}

/** The frame of a plain page: one column on the canvas. */
export const Screen = ({ scroll = true, top = false, testID, children }: ScreenProps) => (
  <SafeAreaView edges={top ? WHOLE : BELOW_HEADER} style={styles.frame}>
    {scroll ? (
      <ScrollingPage testID={testID}>{children}</ScrollingPage>
    ) : (
      <View testID={testID} style={styles.frame}>
        {children}
      </View>
    )}
  </SafeAreaView>
)

function ScrollingPage({ testID, children }: PageProps) {
  const { subscribe, scrollProps } = useScrollEndSource()
  const page = useRef<ScrollView>(null)
  const column = useRef<View>(null)
  const offset = useRef(0)
  const focused = useRef<HostInstance | null>(null)
  const keyboardHeight = useKeyboardHeight()

  const revealAboveKeyboard = (view: HostInstance | null, stillWanted: () => boolean) => {
    if (!view || !stillWanted()) return
    view.measureInWindow((_x, y, _width, height) => {
      const keyboard = Keyboard.isVisible() && Keyboard.metrics()
      if (!keyboard || !height || !stillWanted()) return
      const target = offsetAboveKeyboard(offset.current, y + height, keyboard.screenY)
      if (target !== null) page.current?.scrollTo({ y: target, animated: false })
    })
  }
  const revealField = (view: HostInstance | null) => {
    if (!view || !column.current) return
    view.measureLayout(column.current, (_x, y) => {
      const target = offsetOfField(offset.current, y)
      if (target !== null) page.current?.scrollTo({ y: target, animated: true })
    })
  }

  /** The system neither shortens the page above the keyboard nor moves the field that has the focus. */
  const revealFocused = () => revealAboveKeyboard(focused.current, () => focused.current !== null)
  const onKeyboard = useEffectEvent(revealFocused)
  useEffect(() => {
    if (keyboardHeight) onKeyboard()
  }, [keyboardHeight])

  return (
    <ScrollView
      ref={page}
      testID={testID}
      keyboardShouldPersistTaps="handled"
      {...scrollProps}
      scrollEventThrottle={16}
      onScroll={event => {
        offset.current = event.nativeEvent.contentOffset.y
        scrollProps.onScroll(event)
      }}
    >
      <View
        ref={column}
        onFocus={event => {
          focused.current = event.target
          if (keyboardHeight) revealFocused()
        }}
        onBlur={() => void (focused.current = null)}
        style={[styles.column, keyboardHeight > 0 && { paddingBottom: keyboardHeight + KEYBOARD_GAP }]}
      >
        <KeyboardRevealProvider value={revealAboveKeyboard}>
          <FieldRevealProvider value={revealField}>
            <ScrollEndProvider subscribe={subscribe}>{children}</ScrollEndProvider>
          </FieldRevealProvider>
        </KeyboardRevealProvider>
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: web.canvas },
  column: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    gap: theme.space[20],
    padding: appSpace.gutter,
    paddingBottom: 40,
  },
})
