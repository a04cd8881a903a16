import { useEffect, useState } from 'react'
import { optimisticChange } from '@/client/load/optimistic'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useWrite } from '@/design/pieces/useWrite'
import { useToast } from '@/design/toast/useToast'
import { secureStore } from '@/platform/secureStore'

const DEVICE_KEY = 'vorda_post_auto_translate'
const PREFERENCE_PATH = '/api/beta/post-translation-preference'

/**
 * Returns whether posts are translated automatically for the viewer. `onChange` is called when the viewer's
 * change of this setting takes effect.
 */
export function usePostTranslationChoice(onChange: () => void) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const account = useRead<'postTranslationPreference'>(viewer && PREFERENCE_PATH)
  // The choice stored on the phone. Used for guests, and while no choice has loaded from the account.
  const [deviceChoice, setDeviceChoice] = useState<boolean | null>(null)
  useEffect(() => {
    void secureStore
      .getItemAsync(DEVICE_KEY)
      .catch(() => null)
      .then(storedChoice => setDeviceChoice(storedChoice !== 'false'))
  }, [])
  const [newChoice, setNewChoice] = useState<boolean | null>(null)
  /** A guest's choice is only stored on the phone. */
  const save = async (enabled: boolean) =>
    viewer
      ? ask<'setPostTranslationPreference'>(PREFERENCE_PATH, { body: { enabled }, ifLost: 'sendAgain' })
      : { enabled }
  const { run, busy } = useWrite(save, {
    // Turning translation off takes effect at once. Turning it on takes effect when the service has saved it.
    optimistic: enabled =>
      enabled
        ? null
        : optimisticChange<'postTranslationPreference'>(PREFERENCE_PATH, preference => ({
            ...preference,
            enabled,
          })),
    onError: () => toast(message(locale, 'translation.autoSaveFailed')),
  })
  const ready = deviceChoice !== null && !account.loading
  const autoTranslates = account.data?.enabled ?? deviceChoice ?? true

  async function toggle() {
    if (!ready || busy) return
    const turnsOn = !autoTranslates
    setNewChoice(turnsOn)
    if (!turnsOn) onChange() // turning translation off takes effect before it is saved
    const savedPreference = await run(turnsOn)
    if (!savedPreference) return
    if (viewer) replaceCachedData<'postTranslationPreference'>(PREFERENCE_PATH, savedPreference)
    setDeviceChoice(savedPreference.enabled)
    if (turnsOn) onChange()
    // If this fails, a guest's choice is lost when the post closes. The service stores an account's.
    await secureStore.setItemAsync(DEVICE_KEY, String(savedPreference.enabled)).catch(() => {})
  }

  return {
    autoTranslates,
    /** True when the stored choice has loaded. */
    ready,
    /** The choice that is being saved, or null. */
    choiceBeingSaved: busy ? newChoice : null,
    toggle,
  }
}
