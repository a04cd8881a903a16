import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { LiveText } from '@/design/pieces/LiveText'
import { useAction } from '@/design/pieces/useAction'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { deletionDateLabel } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { delay } from '@/rules/runLater'
import {
  cancelScheduledDeletion,
  dismissDeletionPrompt,
  markDeletionCancelled,
  useScheduledDeletion,
} from './deletion'
import { DeletionPrompt, PROMPT_EXIT_MS } from './parts/DeletionPrompt'

const CONFIRMATION_MS = 4000

/** Shown while the viewer's account is scheduled for deletion, with a button that cancels it. */
export function DeletionPendingNotice() {
  const { viewer, locale, refresh } = useVorda()
  const ask = useAsk()
  const { scheduledFor, dismissed } = useScheduledDeletion()
  const { busy, error, run } = useAction()
  const reducedMotion = useReducedMotion()
  // The pages below show this notice too, but only the page in front opens the prompt.
  const showsPrompt = usePageInFront() && !dismissed
  const [promptState, setPromptState] = useState<'open' | 'leaving' | 'gone'>('open')
  const [showsConfirmation, setShowsConfirmation] = useState(false)

  useEffect(() => {
    if (!showsConfirmation) return
    const timer = setTimeout(() => setShowsConfirmation(false), CONFIRMATION_MS)
    return () => clearTimeout(timer)
  }, [showsConfirmation])

  if (showsConfirmation) {
    return <Notice testID="deletion-pending-kept">{phrase(DELETION_TEXTS.cancelled, locale)}</Notice>
  }
  if (!viewer || scheduledFor === null) return null

  /**
   * Hides the prompt after its exit animation. Once the viewer's decision is stored, the caller sets
   * `promptState` back to 'open', so that a later prompt can appear.
   */
  async function hidePrompt() {
    if (showsPrompt && !reducedMotion) {
      setPromptState('leaving')
      await delay(PROMPT_EXIT_MS)
    }
    setPromptState('gone')
  }
  const keepAccount = () =>
    run(async () => {
      await cancelScheduledDeletion(ask)
      await hidePrompt()
      await refresh()
      // If the session failed to reload, `viewer` still has the deletion date.
      markDeletionCancelled(viewer)
      setShowsConfirmation(true)
      setPromptState('open')
    })
  /**
   * Closes the prompt without keeping the account. `run` also clears the error of an earlier attempt to keep
   * it.
   */
  const dismissPrompt = () =>
    run(async () => {
      await hidePrompt()
      dismissDeletionPrompt(viewer.id)
      setPromptState('open')
    })

  const keepLabel = message(locale, 'accountDeletion.keepAccount')
  // The open prompt reads the error aloud itself, so the text here must not be read too.
  const Failure = showsPrompt ? Text : LiveText
  return (
    <View style={styles.column}>
      {showsPrompt && promptState !== 'gone' && (
        <DeletionPrompt
          scheduledFor={scheduledFor}
          leaving={promptState === 'leaving'}
          busy={busy}
          error={error}
          onKeep={() => void keepAccount()}
          onLeave={() => void dismissPrompt()}
        />
      )}
      <Notice
        standing
        testID="deletion-pending-notice"
        action={
          <KButton size="s" testID="deletion-pending-keep" loading={busy} onPress={() => void keepAccount()}>
            {keepLabel}
          </KButton>
        }
      >
        {phrase(DELETION_TEXTS.willBeDeleted, locale, { date: deletionDateLabel(scheduledFor, locale) })}
      </Notice>
      {error && (
        <Failure accessibilityRole="alert" style={styles.error}>
          {error}
        </Failure>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: theme.space[8] },
  /** Has a background because it floats over the page, like the notice. */
  error: {
    ...appText.label,
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.card,
    color: web.brandText,
    backgroundColor: web.surface2,
  },
})
