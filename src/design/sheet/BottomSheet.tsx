import { Component, useEffect, useEffectEvent, useRef, type ReactNode } from 'react'
import {
  Keyboard,
  KeyboardAvoidingView,
  Modal,
  Pressable,
  StyleSheet,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { backButton } from '@/platform/backButton'
import { scrimOpacity } from '@/rules/design/sheetMotion'
import { sheetLook } from './sheetLook'
import { SheetPanel } from './SheetPanel'
import { useSheetSlide } from './useSheetSlide'

export interface BottomSheetProps {
  visible: boolean
  /** The sheet asks to be closed; the parent answers with `visible`. */
  onClose: () => void
  /** The sheet is out of sight: what comes next may open. */
  onHidden?: () => void
  onShown?: () => void
  closeLabel: string
  /** Only the parent can close it. */
  locked?: boolean
  avoidKeyboard?: boolean
  /** A window over the app, the same without scrim and drag, or a panel in its parent's own layout. */
  presentation?: 'sheet' | 'full' | 'inline'
  dragGrabberAtAnyScroll?: boolean
  testID?: string
  style?: StyleProp<ViewStyle>
  overlay?: ReactNode
  children?: ReactNode
}

export function BottomSheet({
  visible,
  onClose,
  onHidden,
  onShown,
  closeLabel,
  locked = false,
  avoidKeyboard = false,
  presentation = 'sheet',
  dragGrabberAtAnyScroll,
  testID,
  style,
  overlay,
  children,
}: BottomSheetProps) {
  const { mounted, height, offset, leave, ...slide } = useSheetSlide(visible, onHidden)
  const keyboardUp = useRef(false)
  const inline = presentation === 'inline'
  const full = presentation === 'full'

  useEffect(() => {
    if (!visible || !avoidKeyboard) return
    keyboardUp.current = Keyboard.isVisible()
    const shown = Keyboard.addListener('keyboardDidShow', () => (keyboardUp.current = true))
    const hidden = Keyboard.addListener('keyboardDidHide', () => (keyboardUp.current = false))
    return () => {
      shown.remove()
      hidden.remove()
      keyboardUp.current = false
    }
  }, [visible, avoidKeyboard])

  /** True when there was a keyboard to hide. */
  function hideKeyboard() {
    if (!avoidKeyboard || !(keyboardUp.current || Keyboard.isVisible())) return false
    Keyboard.dismiss()
    keyboardUp.current = false
    return true
  }

  function back() {
    if (!hideKeyboard() && !locked) onClose()
    return true
  }

  /** One place in the order of listeners for as long as the sheet is open: the newest hears a press first. */
  const onBack = useEffectEvent(back)
  useEffect(() => (inline && visible ? backButton.onPress(() => onBack()) : undefined), [inline, visible])

  const shade = useAnimatedStyle(() => ({ opacity: scrimOpacity(offset.get(), height.get()) }))

  if (!mounted) return null

  const panel = (
    <SheetPanel
      {...slide}
      height={height}
      offset={offset}
      draggable={!locked && !full}
      dragGrabberAtAnyScroll={inline && dragGrabberAtAnyScroll}
      onDragClose={() => {
        if (inline) hideKeyboard()
        onClose()
      }}
      onDragExitDone={leave}
      onEscape={() => {
        if (!locked) onClose()
      }}
      grabber={!full}
      testID={testID}
      style={[sheetLook.sheet, full ? sheetLook.full : sheetLook.headRoom, inline && styles.inline, style]}
    >
      <AsOpen open={visible}>{children}</AsOpen>
    </SheetPanel>
  )
  if (inline) return panel

  return (
    <Modal
      visible
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={back}
      onShow={onShown}
    >
      <GestureHandlerRootView style={[sheetLook.root, avoidKeyboard && sheetLook.keyboardRoot]}>
        {!full && (
          <Animated.View style={[StyleSheet.absoluteFill, shade]}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={closeLabel}
              disabled={locked}
              onPress={onClose}
              style={[StyleSheet.absoluteFill, sheetLook.scrim]}
            />
          </Animated.View>
        )}
        <KeyboardAvoidingView enabled={avoidKeyboard} behavior="height" style={styles.layer}>
          {panel}
        </KeyboardAvoidingView>
        {overlay}
      </GestureHandlerRootView>
    </Modal>
  )
}

/** While the sheet slides out it shows what it showed when it was open. */
class AsOpen extends Component<{ open: boolean; children?: ReactNode }> {
  override shouldComponentUpdate({ open }: { open: boolean }) {
    return open
  }

  override render() {
    return this.props.children
  }
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  inline: { position: 'absolute', left: 0, right: 0, zIndex: 12 },
})
