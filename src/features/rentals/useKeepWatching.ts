import { useState } from 'react'
import { isUnanswered } from '@/client/http/ClientError'
import { setReadData } from '@/client/load/setReadData'
import { readPath, useRentalSettings } from '@/client/reads'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { useTapGuard } from '@/platform/tapGuard'
import { SKIP_CONFIRM_CONSENT_VERSION } from '@/rules/rentals/skipConfirm'

/**
 * The "Keep watching" setting, to rent without confirmation. `onDecided` is called when the viewer has
 * answered the question about it.
 */
export function useKeepWatching(onDecided = () => {}) {
  const { viewer } = useVorda()
  const ask = useAsk()
  const settings = useRentalSettings(viewer !== null)
  const on = settings.data?.skipRentalConfirm === true
  const { busy, error, run, clearFailure } = useAction()
  const [asking, setAsking] = useState(false)
  /** True when a request to turn the setting on got no response. */
  const [doubted, setDoubted] = useState(false)

  /** The setting turned out to be on although the request got no response, so its error is removed. */
  if (on && asking && !busy) {
    setAsking(false)
    clearFailure()
  }
  /** Buttons spend coins without confirmation once this is on, so a second tap right after it is ignored. */
  useTapGuard(on)

  function decide() {
    setAsking(false)
    onDecided()
  }

  async function save(next: boolean) {
    /** Only turning it on needs the viewer's consent. */
    const body = { skipRentalConfirm: next, ...(next && { consentVersion: SKIP_CONFIRM_CONSENT_VERSION }) }
    const path = '/api/beta/rental-settings'
    /** If the retry is refused, the first request may still have been applied. */
    const ifLost = () => ask<'updateRentalSettings'>(path, { body, ifLost: 'fail' })
    const sent = ask<'updateRentalSettings'>(path, { body, ifLost })
    const held = await sent.catch((failure: unknown) => {
      if (next && isUnanswered(failure)) setDoubted(true)
      throw failure
    })
    setReadData<'rentalSettings'>(readPath.rentalSettings, held)
    setDoubted(false)
    decide()
  }

  return {
    known: settings.data !== null,
    loading: settings.loading,
    on,
    asking,
    busy,
    error,
    open: () => setAsking(true),
    hide: () => setAsking(false),
    /** Rejects when saving fails; `turnOn` and `turnOff` set `error` instead. */
    save,
    turnOn: () => void run(() => save(true)),
    turnOff: () => void run(() => save(false)),
    /** "Not now": if the setting may have been turned on, turns it off again. */
    decline() {
      if (doubted) return void run(() => save(false))
      clearFailure()
      decide()
    },
  }
}
