import { Component, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, type AnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { AppWindow, FocusScope } from '@/platform/appWindow'
import { backButton } from '@/platform/backButton'
import { InertView } from '@/platform/inertPage'
import { keyboard } from '@/platform/keyboard'
import { useTapGuard } from '@/platform/tapGuard'
import { scrimOpacity, SHEET_MOTION } from '@/rules/design/sheetMotion'
import { usePageInFront } from '../screen/PageInFrontContext'
import { useAboveKeyboardStyle } from '../screen/useAboveKeyboardStyle'
import { useAfterDelay } from '../skeleton/useAfterDelay'
import { ModalToasts } from '../toast/ToastRegion'
import { sheetRegistry } from './sheetRegistry'
import { SheetOpenContext } from './SheetOpenContext'
import { sheetLook } from './sheetLook'
import { SheetPanel } from './SheetPanel'
import { useSheetSlide } from './useSheetSlide'

export interface BottomSheetProps {
  visible: boolean
  /** True when the sheet opens without a tap, so that it ignores taps that were meant for the page. */
  unprompted?: boolean
  /** Called when the viewer closes the sheet. The parent then sets `visible` to false. */
  onClose: () => void
  /** Called when the sheet has slid out, so that something else can open. */
  onHidden?: () => void
  onShown?: () => void
  closeLabel: string
  /** True when only the parent can close the sheet. */
  locked?: boolean
  avoidKeyboard?: boolean
  /**
   * `sheet` and `full` open in a window over the app, and `full` fills that window. `inline` renders the
   * sheet inside its parent.
   */
  presentation?: 'sheet' | 'full' | 'inline'
  dragGrabberAtAnyScroll?: boolean
  testID?: string
  /** May be an animated style, for a sheet whose height changes with every frame. */
  style?: StyleProp<AnimatedStyle<StyleProp<ViewStyle>>>
  /**
   * Shown over the sheet, and also while the sheet is closed. If the sheet opens after the overlay, the
   * backdrop stays dark instead of fading in again.
   */
  overlay?: ReactNode
  children?: ReactNode
}

/**
 * Shows its children in a sheet that slides in from the bottom. When another page opens on top, the sheet is
 * hidden with its page and keeps its input.
 */
export function BottomSheet(props: BottomSheetProps) {
  const open = props.visible || Boolean(props.overlay)
  // Nothing is rendered before the sheet first opens, because long lists have a sheet in every row.
  const [hasOpened, setHasOpened] = useState(open)
  if (open && !hasOpened) setHasOpened(true)
  return hasOpened && <OpenedSheet {...props} />
}

/** Returns true while the sheet is open if its overlay appeared before it. The app is then already dark. */
function useOpenedAfterOverlay(visible: boolean, hasOverlay: boolean): boolean {
  const [hadOverlay, setHadOverlay] = useState(hasOverlay)
  // Only updated while the sheet is closed, because an overlay that appears later does not count.
  if (!visible && hadOverlay !== hasOverlay) setHadOverlay(hasOverlay)
  return visible && hadOverlay
}

/**
 * While `active`, calls `handleBack` when the back button is pressed. Subscribes only once, because the
 * newest subscriber gets the back button first: subscribing again would take it from a sheet that was opened
 * later.
 */
function useBackHandler(active: boolean, handleBack: () => boolean): void {
  const onBack = useEffectEvent(handleBack)
  useEffect(() => (active ? backButton.onPress(() => onBack()) : undefined), [active])
}

/** A sheet in its own window, or within its parent if `presentation` is `inline`. */
function OpenedSheet({
  visible,
  unprompted,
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
  const { mounted, height, offset, finishExit, ...slide } = useSheetSlide(visible, onHidden)
  const inFront = usePageInFront()
  const isInline = presentation === 'inline'
  const isFull = presentation === 'full'
  const panelRef = useRef<View>(null)
  const aboveKeyboard = useAboveKeyboardStyle(avoidKeyboard && inFront)
  const hasOverlay = Boolean(overlay)
  const openedAfterOverlay = useOpenedAfterOverlay(visible, hasOverlay)
  // Waits twice the length of the slide-in, because the slide-in starts only after the first layout.
  const hasSlidIn = useAfterDelay(openedAfterOverlay, 2 * SHEET_MOTION.ms)
  // True while the backdrop stays dark instead of fading in again with the sheet.
  const keepsBackdropDark = openedAfterOverlay && !hasSlidIn

  /** Returns true if it has closed the keyboard. */
  function hideKeyboard() {
    if (!avoidKeyboard || !keyboard.isOpen()) return false
    keyboard.dismiss()
    return true
  }

  /** Closes only the keyboard if it is open. Returns true, so that the page below ignores the press. */
  function handleBack() {
    if (!hideKeyboard() && !locked) onClose()
    return true
  }

  const isShown = visible && inFront
  // When the sheet has its own window, `AppWindow` calls `handleBack`.
  useBackHandler(isInline && isShown, handleBack)

  // Ignores taps meant for the page below. When a sheet opens its own window, `AppWindow` does this, but not
  // when the overlay has already opened the window.
  useTapGuard((isInline && visible) || openedAfterOverlay, unprompted ? 'unprompted' : 'requested')

  useEffect(() => (isShown ? sheetRegistry.add({ covers: !isInline }) : undefined), [isShown, isInline])

  if (!mounted && !hasOverlay) return null

  const panel = (
    <SheetPanel
      ref={panelRef}
      // Sheets that are not inline get this role from the window around them.
      role={isInline ? 'dialog' : undefined}
      {...slide}
      height={height}
      offset={offset}
      draggable={!locked && !isFull}
      dragGrabberAtAnyScroll={isInline && dragGrabberAtAnyScroll}
      onDragClose={() => {
        if (isInline) hideKeyboard()
        onClose()
      }}
      onDragExitDone={finishExit}
      onEscape={() => {
        if (!locked) onClose()
      }}
      grabber={!isFull}
      testID={testID}
      style={[
        sheetLook.sheet,
        isFull ? sheetLook.full : sheetLook.headRoom,
        isInline && styles.inline,
        style,
        !visible && styles.leaving,
      ]}
    >
      <SheetOpenContext value={visible}>
        <FrozenWhileClosing open={visible}>{children}</FrozenWhileClosing>
      </SheetOpenContext>
    </SheetPanel>
  )
  if (isInline) {
    return (
      <FocusScope open={visible} hidden={!inFront} panel={panelRef}>
        {panel}
      </FocusScope>
    )
  }

  return (
    <AppWindow
      visible={inFront}
      open={visible || hasOverlay}
      unprompted={unprompted}
      onBack={handleBack}
      onShow={onShown}
    >
      <GestureHandlerRootView style={[sheetLook.root, avoidKeyboard && sheetLook.keyboardRoot]}>
        {!isFull &&
          (keepsBackdropDark ? (
            <View style={[StyleSheet.absoluteFill, sheetLook.scrim]} />
          ) : (
            <SheetShade offset={offset} height={height} />
          ))}
        <Animated.View style={[styles.room, aboveKeyboard]}>
          <InertView covered={hasOverlay} style={styles.room}>
            {!isFull && (
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={closeLabel}
                disabled={locked || !visible}
                onPress={() => onClose()}
                style={StyleSheet.absoluteFill}
              />
            )}
            {mounted && <View style={styles.layer}>{panel}</View>}
          </InertView>
        </Animated.View>
        {overlay}
        <ModalToasts shown={inFront} />
      </GestureHandlerRootView>
    </AppWindow>
  )
}

function SheetShade({ offset, height }: Record<'offset' | 'height', SharedValue<number>>) {
  const scrimStyle = useAnimatedStyle(() => ({ opacity: scrimOpacity(offset.get(), height.get()) }))
  return <Animated.View style={[StyleSheet.absoluteFill, sheetLook.scrim, scrimStyle]} />
}

/** Keeps the content of the open sheet while it slides out. */
class FrozenWhileClosing extends Component<{ open: boolean; children?: ReactNode }> {
  override shouldComponentUpdate({ open }: { open: boolean }) {
    return open
  }

  override render() {
    return this.props.children
  }
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  layer: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  /** Ignores taps while sliding out, because the buttons move under the finger that has closed the sheet. */
  leaving: { pointerEvents: 'box-only' },
  inline: { position: 'absolute', zIndex: 12 },
})
