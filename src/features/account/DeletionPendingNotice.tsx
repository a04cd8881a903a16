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
import { usePageInFront } from '@/design/screen/PageInFront'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { deletionDay } from '@/rules/account/accountDeletion'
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

const KEPT_MS = 4000

/** Tells a viewer whose account is to be deleted, and lets them keep it. */
export function DeletionPendingNotice() {
  const { viewer, locale, refresh } = useVorda()
  const ask = useAsk()
  const { scheduledFor, dismissed } = useScheduledDeletion()
  const { busy, error, run } = useAction()
  const still = useReducedMotion()
  /** The same notice stands on the pages below; only the one in front asks. */
  const asks = usePageInFront() && !dismissed
  const [prompt, setPrompt] = useState<'open' | 'leaving' | 'gone'>('open')
  const [kept, setKept] = useState(false)

  useEffect(() => {
    if (!kept) return
    const timer = setTimeout(() => setKept(false), KEPT_MS)
    return () => clearTimeout(timer)
  }, [kept])

  if (kept) {
    return <Notice testID="deletion-pending-kept">{phrase(DELETION_TEXTS.cancelled, locale)}</Notice>
  }
  if (!viewer || scheduledFor === null) return null

  /** Whatever the answer was, it counts once the question is out of sight. */
  async function hide() {
    if (asks && !still) {
      setPrompt('leaving')
      await delay(PROMPT_EXIT_MS)
    }
    setPrompt('gone')
  }
  const keep = () =>
    run(async () => {
      await cancelScheduledDeletion(ask)
      await hide()
      await refresh()
      markDeletionCancelled(viewer)
      setKept(true)
      setPrompt('open')
    })
  /** As an action it also clears what went wrong when the viewer tried to keep the account. */
  const leave = () =>
    run(async () => {
      await hide()
      dismissDeletionPrompt(viewer.id)
      setPrompt('open')
    })

  const text = message(locale, 'accountDeletion.keepAccount')
  /** The question says it aloud while it is open. */
  const Failure = asks ? Text : LiveText
  return (
    <View style={styles.column}>
      {asks && prompt !== 'gone' && (
        <DeletionPrompt
          scheduledFor={scheduledFor}
          leaving={prompt === 'leaving'}
          busy={busy}
          error={error}
          onKeep={() => void keep()}
          onLeave={() => void leave()}
        />
      )}
      <Notice
        standing
        testID="deletion-pending-notice"
        action={
          <KButton size="s" testID="deletion-pending-keep" loading={busy} onPress={() => void keep()}>
            {text}
          </KButton>
        }
      >
        {phrase(DELETION_TEXTS.willBeDeleted, locale, { date: deletionDay(scheduledFor, locale) })}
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
  /** It floats over the page, like the notice. */
  error: {
    ...appText.label,
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.card,
    color: web.brandText,
    backgroundColor: web.surface2,
  },
})
