import { useEffect, useState } from 'react'
import { optimisticChange } from '@/client/load/optimistic'
import { putRead } from '@/client/load/putRead'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useWrite } from '@/design/pieces/useWrite'
import { useToast } from '@/design/toast/useToast'
import { secureStore } from '@/platform/secureStore'

const DEVICE_KEY = 'vorda_post_auto_translate'
const PREFERENCE = '/api/beta/post-translation-preference'

/** Whether posts are translated without being asked for. `onChange` hears when another choice takes effect. */
export function usePostTranslationChoice(onChange: () => void) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const account = useRead<'postTranslationPreference'>(viewer && PREFERENCE)
  /** What holds for guests, and while nobody can be asked. */
  const [ofPhone, setOfPhone] = useState<boolean | null>(null)
  useEffect(() => {
    void secureStore
      .getItemAsync(DEVICE_KEY)
      .catch(() => null)
      .then(stored => setOfPhone(stored !== 'false'))
  }, [])
  const [wished, setWished] = useState<boolean | null>(null)
  /** A guest's choice stays on the phone. */
  const save = async (enabled: boolean) =>
    viewer
      ? ask<'setPostTranslationPreference'>(PREFERENCE, { body: { enabled }, ifLost: 'sendAgain' })
      : { enabled }
  const { run, busy } = useWrite(save, {
    /** What is turned on counts once the service has it; nobody has to wait for the original. */
    optimistic: enabled =>
      enabled
        ? null
        : optimisticChange<'postTranslationPreference'>(PREFERENCE, held => ({ ...held, enabled })),
    onError: () => toast(message(locale, 'translation.autoSaveFailed')),
  })
  const ready = ofPhone !== null && !account.loading
  const on = account.data?.enabled ?? ofPhone ?? true

  async function toggle() {
    if (!ready || busy) return
    setWished(!on)
    if (on) onChange()
    const saved = await run(!on)
    if (!saved) return
    if (viewer) putRead<'postTranslationPreference'>(PREFERENCE, saved)
    setOfPhone(saved.enabled)
    onChange()
    await secureStore.setItemAsync(DEVICE_KEY, String(saved.enabled)).catch(() => {}) // the account knows it
  }

  return {
    on,
    /** What holds is known. */
    ready,
    /** The choice that is being saved, or null. */
    saving: busy ? wished : null,
    toggle,
  }
}
