import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { screenReader } from '@/platform/screenReader'
import { appRadius, appSize, appText } from '../appStyles'
import { kit, theme } from '../theme'
import type { Toast, ToastStore } from './createToastStore'

/** A toast drops in from this vertical offset, and moves back to it when it closes. */
const RAISED = -16

const APPEAR = { duration: 280, easing: Easing.out(Easing.cubic) }
const DROP = { duration: 280, easing: Easing.out(Easing.back(1.4)) }
const LEAVE = { duration: 200, easing: Easing.in(Easing.cubic) }

export function ToastCard({ toast, toasts }: { toast: Toast; toasts: ToastStore }) {
  const { locale } = useVorda()
  const { id, leaving, action } = toast
  const { remove } = toasts
  // True when the toast has moved here from another window. It then appears without the opening animation.
  const [hasAppeared] = useState(() => toasts.hasAppeared(id))
  const opacity = useSharedValue(hasAppeared ? 1 : 0)
  const offset = useSharedValue(hasAppeared ? 0 : RAISED)
  const motionStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }))

  // The pressed button disappears, so the focus returns to where it was before the toast.
  const restoreFocus = useRef(() => {})
  useEffect(() => void (restoreFocus.current = screenReader.saveFocus()), [])

  useEffect(() => toasts.markAppeared(id), [toasts, id])
  useEffect(() => {
    if (leaving) {
      offset.set(withTiming(RAISED, LEAVE))
      opacity.set(withTiming(0, LEAVE, finished => void (finished && scheduleOnRN(remove, id))))
    } else {
      offset.set(withTiming(0, DROP))
      opacity.set(withTiming(1, APPEAR))
    }
  }, [leaving, id, remove, opacity, offset])

  return (
    <Animated.View testID="toast" style={[styles.toast, motionStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={message(locale, 'common.dismissNotice', {
          message: toast.message.replace(/\.$/, ''),
        })}
        onPress={() => {
          restoreFocus.current()
          toasts.close(id)
        }}
        style={styles.body}
      >
        <Text testID="toast-message" style={styles.text}>
          {toast.message}
        </Text>
      </Pressable>
      {toast.undo && (
        <Pressable
          testID="toast-undo"
          accessibilityRole="button"
          onPress={() => {
            restoreFocus.current()
            void toasts.undo(error => errorMessage(error, locale))
          }}
          style={styles.control}
        >
          <Text style={[styles.text, styles.link]}>{message(locale, 'common.undo')}</Text>
        </Pressable>
      )}
      {action && (
        <Pressable
          testID="toast-action"
          accessibilityRole="link"
          onPress={toasts.runAction}
          style={styles.control}
        >
          <Text style={[styles.text, styles.link]}>{action.label}</Text>
        </Pressable>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[4],
    width: '100%',
    maxWidth: 520,
    minHeight: 48,
    paddingLeft: 18,
    paddingRight: theme.space[6],
    borderRadius: appRadius.card,
    backgroundColor: '#F2F2F3',
    shadowColor: '#000000',
    shadowOpacity: 0.45,
    shadowRadius: 15,
    shadowOffset: { width: 0, height: 10 },
    elevation: 8,
  },
  body: {
    flex: 1,
    justifyContent: 'center',
    minHeight: appSize.target,
    paddingVertical: theme.space[10],
    paddingRight: theme.space[12],
  },
  text: { ...appText.titleSm, color: kit.primaryFg },
  control: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: appSize.target,
    minHeight: appSize.target,
    paddingHorizontal: theme.space[12],
    borderRadius: appRadius.media,
  },
  link: { textDecorationLine: 'underline' },
})
