import { router, useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appColumn, appLine, appRadius, appSpace } from '@/design/appStyles'
import { useBottomInset } from '@/design/screen/bottomInset'
import { useAboveKeyboardStyle } from '@/design/screen/useAboveKeyboardStyle'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogClose } from '@/design/sheet/DialogClose'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { FocusScope } from '@/platform/appWindow'
import { backButton } from '@/platform/backButton'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { AuthScreen } from '../AuthScreen'

interface VariantProps {
  /** True while a sign-in runs. The card or sheet can't be closed then. */
  busy: boolean
  onBusyChange: (busy: boolean) => void
}

/**
 * Asks a guest to sign in, on a card over the page that requires it. Without a page below, it fills the
 * screen.
 */
export function SignInSheetScreen() {
  const [standalone] = useState(() => !router.canGoBack())
  const [busy, setBusy] = useState(false)
  const Variant = standalone ? SignInSheet : SignInCard
  return <Variant busy={busy} onBusyChange={setBusy} />
}

function leave() {
  if (router.canGoBack()) router.back()
  else router.replace('/')
}

/** The sign-in on a card over the page that requires it. */
function SignInCard({ busy, onBusyChange }: VariantProps) {
  const { locale } = useVorda()
  const closeLabel = message(locale, 'consumerDialog.closeSheet')
  const focused = useIsFocused()
  const reducedMotion = useReducedMotion()
  const { bottom } = useSafeAreaInsets()
  // How much of the page's bottom the measurement prompt, the mini player or anything else that floats there
  // covers. The card stays above it.
  const coveredHeight = Math.max(0, useBottomInset() - bottom)
  const aboveKeyboard = useAboveKeyboardStyle(focused, coveredHeight)
  // The card slides down when nothing covers the bottom any more. It doesn't slide when it opens, although the
  // prompt then changes its place.
  const transitionDuration = coveredHeight || reducedMotion ? 0 : SHEET_MOTION.ms
  const cardRef = useRef<View>(null)
  const handleBack = useEffectEvent(() => {
    if (!busy) leave()
    return true // otherwise Android would go back as well
  })
  useEffect(() => (focused ? backButton.onPress(() => handleBack()) : undefined), [focused])

  return (
    <View style={styles.page}>
      <Animated.View style={[styles.whole, aboveKeyboard]}>
        <SafeAreaView style={styles.room}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={closeLabel}
            aria-disabled={busy}
            disabled={busy}
            onPress={leave}
            style={StyleSheet.absoluteFill}
          />
          <FocusScope open hidden={!focused} panel={cardRef}>
            <Animated.View
              ref={cardRef}
              role="dialog"
              accessibilityViewIsModal
              aria-modal
              style={[styles.card, SLIDING, { marginBottom: coveredHeight, transitionDuration }]}
            >
              <SheetHeader
                closeLabel={closeLabel}
                onClose={leave}
                closeDisabled={busy}
                layout={styles.header}
              />
              <SheetScrollView contentContainerStyle={styles.form}>
                <AuthScreen mode="sign-in" embedded onBusyChange={onBusyChange} />
              </SheetScrollView>
            </Animated.View>
          </FocusScope>
        </SafeAreaView>
      </Animated.View>
    </View>
  )
}

/** The sign-in on the whole screen, used when there is no page below. */
function SignInSheet({ busy, onBusyChange }: VariantProps) {
  const { locale } = useVorda()
  const { top, bottom } = useSafeAreaInsets()
  const [shown, setShown] = useState(true)
  const closeLabel = message(locale, 'consumerDialog.closeSheet')

  return (
    <BottomSheet
      presentation="full"
      avoidKeyboard
      visible={shown}
      locked={busy}
      closeLabel={closeLabel}
      onClose={() => setShown(false)}
      onHidden={leave}
      style={[styles.sheet, { paddingTop: top, paddingBottom: bottom }]}
    >
      <View style={styles.closeRow}>
        <DialogClose label={closeLabel} disabled={busy} onClose={() => setShown(false)} />
      </View>
      <SheetScrollView contentContainerStyle={styles.form}>
        <AuthScreen mode="sign-in" embedded onBusyChange={onBusyChange} />
      </SheetScrollView>
    </BottomSheet>
  )
}

const SLIDING = {
  transitionProperty: 'marginBottom',
  transitionTimingFunction: cubicBezier(...SHEET_MOTION.enter),
} as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.scrim },
  whole: { flex: 1 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: web.gutter },
  card: {
    width: '100%',
    maxWidth: 460,
    flexShrink: 1,
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: appLine.color,
    backgroundColor: web.surface1,
  },
  header: { paddingHorizontal: web.gutter, paddingTop: theme.space[4] },
  form: { ...appColumn, paddingHorizontal: web.gutter, paddingBottom: appSpace.inset },
  sheet: { backgroundColor: web.surface1 },
  closeRow: { alignItems: 'flex-end', padding: theme.space[4], paddingBottom: 0 },
})
