import { useEffect, useEffectEvent, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { goTo } from '@/design/navigation/goTo'
import { DoneMark } from '@/design/pieces/DoneMark'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { useScreenReader } from '@/platform/screenReader'
import { CHARGE_TOAST_MOTION, CHARGE_TOAST_MS } from '@/rules/rentals/chargeToast'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { RentalCharge } from './loadRentalCharge'
import { useChargeFormatter } from './parts/useChargeFormatter'

interface ChargeToastProps {
  charge: RentalCharge | null
  /** Called after the toast has slid out. */
  onDone: () => void
}

/** Shows on the watch page how many coins were just spent. */
export const ChargeToast = ({ charge, onDone }: ChargeToastProps) =>
  charge && (
    <View style={styles.region}>
      <ToastContent key={`${charge.coins}:${charge.balance}`} charge={charge} onDone={onDone} />
    </View>
  )

const { enterMs, exitMs, offset } = CHARGE_TOAST_MOTION

function ToastContent({ charge, onDone }: ChargeToastProps & { charge: RentalCharge }) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const reducedMotion = useReducedMotion()
  const progress = useSharedValue(0)
  const [leaving, setLeaving] = useState(false)
  const chargeText = useChargeFormatter()(charge)

  function leave(then?: () => void) {
    if (leaving) return
    setLeaving(true)
    const handleGone = () => {
      onDone()
      then?.()
    }
    progress.set(
      withTiming(0, { duration: reducedMotion ? 0 : exitMs, easing: Easing.in(Easing.cubic) }, finished => {
        'worklet'
        if (finished) scheduleOnRN(handleGone)
      }),
    )
  }
  const leaveNow = useEffectEvent(() => leave())

  const enter = useEffectEvent(() =>
    progress.set(withTiming(1, { duration: reducedMotion ? 0 : enterMs, easing: Easing.out(Easing.cubic) })),
  )
  useEffect(() => enter(), [])
  // With a screen reader on, the toast stays until the viewer closes it.
  const readAloud = useScreenReader()
  useEffect(() => {
    if (readAloud) return
    const timer = setTimeout(() => leaveNow(), enterMs + CHARGE_TOAST_MS)
    return () => clearTimeout(timer)
  }, [readAloud])

  const motion = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * offset }],
  }))
  return (
    <Animated.View testID="auto-rent-charged" style={[styles.toast, motion]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${chargeText}. ${message(locale, 'common.close')}`}
        onPress={() => leave()}
        style={styles.told}
      >
        <DoneMark small />
        <Text style={styles.words}>{chargeText}</Text>
      </Pressable>
      <Pressable
        testID="auto-rent-settings"
        accessibilityRole="link"
        hitSlop={8}
        // The coins page contains the setting "Keep watching".
        onPress={() => leave(() => goTo('/coins'))}
        style={styles.settings}
      >
        <Text style={styles.link}>{say('settings')}</Text>
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  region: {
    position: 'absolute',
    zIndex: 20,
    top: 12,
    left: 12,
    right: 12,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  toast: {
    width: '100%',
    maxWidth: 560,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.line,
    backgroundColor: web.surface1,
  },
  told: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    gap: theme.space[10],
    paddingVertical: theme.space[8],
    paddingLeft: theme.space[14],
  },
  words: { ...appText.titleSm, flexShrink: 1, color: web.text1 },
  settings: { justifyContent: 'center', minHeight: 52, paddingHorizontal: theme.space[14] },
  link: { ...appText.label, color: web.text1, textDecorationLine: 'underline' },
})
