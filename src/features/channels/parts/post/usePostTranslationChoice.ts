import { useEffect, useRef, useState } from 'react'
import { ask } from '@/client/ask'
import { heldAtLast } from '@/client/heldAtLast'
import { isUnanswered } from '@/client/http/ClientError'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useToast } from '@/design/toast/useToast'
import { secureStore } from '@/platform/secureStore'

const DEVICE_KEY = 'vorda_post_auto_translate'
const PREFERENCE = '/api/beta/post-translation-preference'

/** The account's choice; that of the phone for guests, and while nobody can be asked. Never fails. */
async function readPreference(viewerId: string | null): Promise<boolean> {
  const own = await secureStore.getItemAsync(DEVICE_KEY).catch(() => null)
  const account =
    viewerId &&
    (await ask<'postTranslationPreference'>(PREFERENCE, { expectedViewer: viewerId }).catch(() => null))
  return account ? account.enabled : own !== 'false'
}

/** Gives what it fails with, or null; a guest's choice stays on the phone. */
async function savePreference(enabled: boolean, expectedViewer: string | null): Promise<unknown> {
  if (expectedViewer === null) return null
  return ask<'setPostTranslationPreference'>(PREFERENCE, {
    method: 'PUT',
    body: { enabled },
    expectedViewer,
    ifLost: 'sendAgain',
  }).then(
    () => null,
    (failure: unknown) => failure,
  )
}

interface Choice {
  /** Null for a guest. */
  viewerId: string | null
  enabled: boolean
}

/** Whether posts are translated without being asked for. `onChange` hears when another choice takes effect. */
export function usePostTranslationChoice(onChange: () => void) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const toast = useToast()
  const [stored, setStored] = useState<Choice | null>(null)
  const [change, setChange] = useState<Choice | null>(null)
  /** The newest change; a viewer who has gone leaves none. */
  const latest = useRef<Choice | null>(null)
  /** The one that got no answer, until there is another. */
  const doubted = useRef<Choice | null>(null)
  const ready = stored?.viewerId === viewerId
  const on = ready ? stored.enabled : true

  useEffect(() => {
    let left = false
    void readPreference(viewerId).then(enabled => {
      if (!left) setStored({ viewerId, enabled })
    })
    return () => {
      left = true
      latest.current = null
      doubted.current = null
    }
  }, [viewerId])

  /** The service may hold a change that nobody has answered. */
  async function showHeld(expectedViewer: string, own: Choice) {
    doubted.current = own
    const held = await heldAtLast(
      () => ask<'postTranslationPreference'>(PREFERENCE, { expectedViewer }),
      () => doubted.current === own,
    )
    if (held) setStored({ viewerId: expectedViewer, enabled: held.enabled })
  }

  async function toggle() {
    if (!ready || latest.current) return
    const own = { viewerId, enabled: !on }
    latest.current = own
    doubted.current = null
    setChange(own)
    if (!own.enabled) {
      setStored(own)
      onChange()
    }
    const failure = await savePreference(own.enabled, viewerId)
    if (latest.current !== own) return
    latest.current = null
    setChange(null)
    setStored(failure ? { viewerId, enabled: on } : own)
    if (failure) {
      toast(message(locale, 'translation.autoSaveFailed'))
      if (viewerId && isUnanswered(failure)) void showHeld(viewerId, own)
      return
    }
    onChange()
    await secureStore.setItemAsync(DEVICE_KEY, String(own.enabled)).catch(() => {}) // the account knows it
  }

  return {
    on,
    /** What holds is known. */
    ready,
    /** The choice that is being saved, or null. */
    saving: change?.viewerId === viewerId ? change.enabled : null,
    toggle,
  }
}
