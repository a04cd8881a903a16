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
import { usePageInFront } from '../screen/PageInFront'
import { useAboveKeyboard } from '../screen/useAboveKeyboard'
import { useAfterDelay } from '../skeleton/useAfterDelay'
import { WindowToasts } from '../toast/ToastRegion'
import { openSheets } from './openSheets'
import { SheetOpen } from './SheetOpen'
import { sheetLook } from './sheetLook'
import { SheetPanel } from './SheetPanel'
import { useSheetSlide } from './useSheetSlide'

export interface BottomSheetProps {
  visible: boolean
  /** It comes up by itself, and takes no tap that was on its way to the page. */
  unprompted?: boolean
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
  /** May hold an animated style, for a sheet whose height follows something frame by frame. */
  style?: StyleProp<AnimatedStyle<StyleProp<ViewStyle>>>
  /** Darkens and covers the sheet. Where it comes before the sheet, the app stays as dark while that slides in. */
  overlay?: ReactNode
  children?: ReactNode
}

/** Belongs to its page: it hides with what is written in it while another page lies over that one. */
export function BottomSheet(props: BottomSheetProps) {
  /** Long lists have sheets in every row, most of which nobody ever opens. */
  const open = props.visible || Boolean(props.overlay)
  const [opened, setOpened] = useState(open)
  if (open && !opened) setOpened(true)
  return opened && <OpenedSheet {...props} />
}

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
  const { mounted, height, offset, leave, ...slide } = useSheetSlide(visible, onHidden)
  const inFront = usePageInFront()
  const inline = presentation === 'inline'
  const place = useRef<View>(null)
  const full = presentation === 'full'
  const aboveKeyboard = useAboveKeyboard(avoidKeyboard && inFront)
  const covered = Boolean(overlay)
  /** The overlay was there before the sheet. */
  const [dark, setDark] = useState(covered)
  if (!visible && dark !== covered) setDark(covered)
  const comesInDark = visible && dark
  /** Its way in begins only once it is drawn. */
  const hasCome = useAfterDelay(comesInDark, 2 * SHEET_MOTION.ms)

  /** True when there was a keyboard to hide. */
  function hideKeyboard() {
    if (!avoidKeyboard || !keyboard.isUp()) return false
    keyboard.dismiss()
    return true
  }

  function back() {
    if (!hideKeyboard() && !locked) onClose()
    return true
  }

  /** One place in the order of listeners for as long as the sheet is open: the newest hears a press first. */
  const onBack = useEffectEvent(back)
  const listens = inline && visible && inFront
  useEffect(() => (listens ? backButton.onPress(() => onBack()) : undefined), [listens])

  /** A window sees to it by itself. */
  useTapGuard(visible && (inline || dark), unprompted ? 'unprompted' : 'requested')

  const open = visible && inFront
  useEffect(() => (open ? openSheets.add({ covers: !inline }) : undefined), [open, inline])

  if (!mounted && !covered) return null

  const panel = (
    <SheetPanel
      ref={place}
      /** Others have a window around them that is one. */
      role={inline ? 'dialog' : undefined}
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
      style={[
        sheetLook.sheet,
        full ? sheetLook.full : sheetLook.headRoom,
        inline && styles.inline,
        style,
        !visible && styles.leaving,
      ]}
    >
      <SheetOpen value={visible}>
        <AsOpen open={visible}>{children}</AsOpen>
      </SheetOpen>
    </SheetPanel>
  )
  if (inline) {
    return (
      <FocusScope open={visible} hidden={!inFront} panel={place}>
        {panel}
      </FocusScope>
    )
  }

  return (
    <AppWindow
      shown={inFront}
      open={visible || covered}
      unprompted={unprompted}
      onBack={back}
      onShown={onShown}
    >
      <GestureHandlerRootView style={[sheetLook.root, avoidKeyboard && sheetLook.keyboardRoot]}>
        {!full &&
          (comesInDark && !hasCome ? (
            <View style={[StyleSheet.absoluteFill, sheetLook.scrim]} />
          ) : (
            <SheetShade offset={offset} height={height} />
          ))}
        <Animated.View style={[styles.room, aboveKeyboard]}>
          <InertView covered={covered} style={styles.room}>
            {!full && (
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
        <WindowToasts shown={inFront} />
      </GestureHandlerRootView>
    </AppWindow>
  )
}

/** As dark as the sheet is far in. */
function SheetShade({ offset, height }: Record<'offset' | 'height', SharedValue<number>>) {
  const shade = useAnimatedStyle(() => ({ opacity: scrimOpacity(offset.get(), height.get()) }))
  return <Animated.View style={[StyleSheet.absoluteFill, sheetLook.scrim, shade]} />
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
  room: { flex: 1 },
  layer: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  /** Its buttons pass under the finger that has closed it, which may tap again. */
  leaving: { pointerEvents: 'box-only' },
  inline: { position: 'absolute', left: 0, right: 0, zIndex: 12 },
})
