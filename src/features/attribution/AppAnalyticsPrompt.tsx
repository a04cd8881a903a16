import { usePathname } from 'expo-router'
import { useLayoutEffect, useState, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { appLine, appNavigation, appRadius } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { useAnnounce } from '@/design/pieces/LiveText'
import { setBottomInset } from '@/design/screen/bottomInset'
import { useKeyboardHeight } from '@/design/screen/useKeyboardHeight'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { openPrivacy } from '@/features/support/openPrivacy'
import { useTapGuard } from '@/platform/tapGuard'
import {
  appAnalyticsChoice,
  appAnalyticsNotice,
  PRIVACY_POLICY_LABEL,
} from '@/rules/attribution/appAnalyticsTexts'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { phrase } from '@/rules/phrase'
import { deviceMmp } from './deviceMmp'
import { useDeviceMmp } from './useDeviceMmp'

const MIN_BOTTOM_OFFSET = 96

/**
 * Distance from the window's bottom that keeps the bar above the tab bar. Shorts and the sign-in have no tab
 * bar.
 */
function bottomOffset(inset: number, path: string) {
  if (path.startsWith('/clips') || path === '/sign-in') return inset + theme.space[8]
  return Math.max(MIN_BOTTOM_OFFSET, inset + appNavigation.bottom + appNavigation.height + theme.space[8])
}

/**
 * The bar that tells the viewer that the app measures visits and purchases, or asks to allow it. Floats over
 * every page until answered.
 */
export function AppAnalyticsPrompt() {
  const { locale } = useVorda()
  const { live, prompt } = useDeviceMmp()
  const isTyping = useKeyboardHeight() > 0
  const isDue = live && prompt !== null
  // The last prompt, which the bar still shows while it fades out.
  const [shownPrompt, setShownPrompt] = useState(prompt)
  if (isDue && prompt !== shownPrompt) setShownPrompt(prompt)
  const hasFadedOut = useAfterDelay(!isDue, SHEET_MOTION.ms)
  // A tap that was meant for the page below must not answer the prompt.
  useTapGuard(isDue, 'unprompted')
  const text = phrase((shownPrompt === 'notice' ? appAnalyticsNotice : appAnalyticsChoice).android, locale)
  // The text is announced here and not by `PromptBar`, which mounts again each time the keyboard closes.
  useAnnounce(isDue ? text : '')
  // Pages leave room for the bar until it is answered, even while the keyboard hides it, otherwise they would
  // jump. `PromptBar` replaces this height with its own.
  useLayoutEffect(() => {
    if (!isDue) return
    setBottomInset('measurement', MIN_BOTTOM_OFFSET)
    return () => setBottomInset('measurement', 0)
  }, [isDue])
  if (hasFadedOut || isTyping || shownPrompt === null) return null
  return shownPrompt === 'notice' ? (
    <PromptBar testID="app-analytics-notice" text={text} answered={!isDue}>
      <AnswerButton name="ok" testID="app-analytics-notice-ok" onPress={deviceMmp.dismissNotice} />
    </PromptBar>
  ) : (
    <PromptBar testID="app-analytics-choice" text={text} answered={!isDue}>
      <AnswerButton
        name="decline"
        testID="app-analytics-deny"
        onPress={() => deviceMmp.setAnalytics(false)}
      />
      <AnswerButton name="allow" testID="app-analytics-allow" onPress={() => deviceMmp.setAnalytics(true)} />
    </PromptBar>
  )
}

interface AnswerButtonProps {
  name: 'ok' | 'decline' | 'allow'
  testID: string
  onPress: () => void
}

/** All answer buttons look alike, so that none is favoured. */
function AnswerButton({ name, ...control }: AnswerButtonProps) {
  const { locale } = useVorda()
  const key: PlainMessageKey = `appAnalytics.${name}`
  return (
    <KButton size="s" variant="tonal" {...control}>
      {message(locale, key)}
    </KButton>
  )
}

interface PromptBarProps {
  testID: string
  text: string
  /** True while the bar fades out after an answer. */
  answered: boolean
  children: ReactNode
}

function PromptBar({ testID, text, answered, children }: PromptBarProps) {
  const { locale } = useVorda()
  const reducedMotion = useReducedMotion()
  const bottom = bottomOffset(useSafeAreaInsets().bottom, usePathname())
  const [height, setHeight] = useState(0)
  // Has no cleanup, because the inset stays while the keyboard hides this bar. `AppAnalyticsPrompt` removes
  // it after the answer.
  useLayoutEffect(() => {
    if (height > 0 && !answered) setBottomInset('measurement', height + bottom)
  }, [height, bottom, answered])
  const ms = reducedMotion ? 0 : SHEET_MOTION.ms
  const motion = { animationDuration: ms, transitionDuration: ms, transitionProperty: 'opacity' as const }
  return (
    <View style={[styles.region, { bottom }]}>
      <Animated.View
        testID={testID}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.bar, ENTER_ANIMATION, motion, answered && styles.answered]}
      >
        <Text style={styles.text}>{text}</Text>
        <View style={styles.actions}>
          <KTextButton
            accessibilityRole="link"
            tone="strong"
            underline
            onPress={openPrivacy}
            layout={styles.link}
          >
            {phrase(PRIVACY_POLICY_LABEL, locale)}
          </KTextButton>
          <View style={styles.answers}>{children}</View>
        </View>
      </Animated.View>
    </View>
  )
}

const ENTER_ANIMATION = {
  animationName: { from: { opacity: 0, transform: [{ translateY: theme.space[16] }] } },
  animationTimingFunction: cubicBezier(...SHEET_MOTION.enter),
}

const styles = StyleSheet.create({
  region: {
    position: 'absolute',
    left: theme.space[12],
    right: theme.space[12],
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bar: {
    width: '100%',
    maxWidth: 560,
    // Little padding, so that the bar doesn't cover the home page's play button on small phones.
    gap: theme.space[4],
    paddingHorizontal: theme.space[16],
    paddingTop: theme.space[10],
    paddingBottom: theme.space[8],
    borderRadius: appRadius.card,
    borderWidth: appLine.width,
    borderColor: web.line,
    backgroundColor: web.surface2,
  },
  answered: { opacity: 0, pointerEvents: 'none' },
  text: { color: web.text1, fontSize: 14, lineHeight: 20, fontWeight: '400' },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: theme.space[16],
    rowGap: theme.space[12],
  },
  link: { alignSelf: 'center' },
  answers: { flexDirection: 'row', gap: theme.space[8] },
})
