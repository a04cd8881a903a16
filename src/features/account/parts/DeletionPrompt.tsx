import { useEffect } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { dialogStyles } from '@/design/sheet/dialogStyles'
import { theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { useReducedMotion } from '@/design/useReducedMotion'
import { AppWindow } from '@/platform/appWindow'
import { deletionDateLabel, deletionDaysLeftLabel } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { phrase } from '@/rules/phrase'

export const PROMPT_EXIT_MS = 200

const ENTER = { duration: SHEET_MOTION.ms, easing: Easing.bezier(...SHEET_MOTION.enter) }
const EXIT = { duration: PROMPT_EXIT_MS, easing: Easing.bezier(...SHEET_MOTION.exit) }

interface DeletionPromptProps extends QuestionProps {
  /** True during the exit animation. */
  leaving: boolean
}

/** Asks a viewer whose account is scheduled for deletion whether to keep it. */
export function DeletionPrompt({ leaving, ...question }: DeletionPromptProps) {
  const reducedMotion = useReducedMotion()
  const progress = useSharedValue(reducedMotion ? 1 : 0)
  useEffect(() => {
    const target = leaving ? 0 : 1
    progress.set(reducedMotion ? target : withTiming(target, leaving ? EXIT : ENTER))
  }, [leaving, reducedMotion, progress])

  const scrimStyle = useAnimatedStyle(() => ({ opacity: progress.get() }))
  const cardStyle = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * 16 }, { scale: 0.97 + 0.03 * progress.get() }],
  }))
  const { busy, onLeave } = question
  return (
    <AppWindow
      visible
      open={!leaving}
      unprompted
      onBack={() => {
        if (!busy && !leaving) onLeave()
      }}
    >
      <Animated.View style={[StyleSheet.absoluteFill, dialogStyles.scrim, scrimStyle]} />
      <ScrollView contentContainerStyle={dialogStyles.room}>
        <Animated.View
          testID="deletion-pending-prompt"
          accessibilityViewIsModal
          style={[dialogStyles.card, cardStyle]}
        >
          <Question {...question} />
        </Animated.View>
      </ScrollView>
    </AppWindow>
  )
}

interface QuestionProps {
  scheduledFor: string
  busy: boolean
  error: string | null
  onKeep: () => void
  onLeave: () => void
}

function Question({ scheduledFor, busy, error, onKeep, onLeave }: QuestionProps) {
  const { locale } = useVorda()
  const keepLabel = message(locale, 'accountDeletion.keepAccount')
  const leaveLabel = phrase(DELETION_TEXTS.leave, locale)
  const daysLeftLabel = deletionDaysLeftLabel(scheduledFor, locale, new Date(useNow()))
  return (
    <>
      <KBadge tone="fail">{message(locale, 'accountDeletion.scheduled')}</KBadge>
      <DialogTitle style={dialogStyles.title}>{phrase(DELETION_TEXTS.promptTitle, locale)}</DialogTitle>
      <Text style={styles.date}>{metaLine([deletionDateLabel(scheduledFor, locale), daysLeftLabel])}</Text>
      <Text style={styles.text}>
        {phrase(DELETION_TEXTS.promptExplained, locale, { keep: keepLabel, leave: leaveLabel })}
      </Text>
      {error && <ErrorText>{error}</ErrorText>}
      <View style={styles.buttons}>
        <KButton size="l" variant="primary" testID="deletion-prompt-keep" loading={busy} onPress={onKeep}>
          {keepLabel}
        </KButton>
        <KButton size="l" testID="deletion-prompt-leave" disabled={busy} onPress={onLeave}>
          {leaveLabel}
        </KButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  date: { ...appText.titleSm, color: web.text1 },
  text: { ...appText.body, color: web.text2 },
  buttons: { gap: theme.space[8], paddingTop: theme.space[4] },
})
