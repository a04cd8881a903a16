import { useState } from 'react'
import { isUnanswered } from '@/client/http/ClientError'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { readPath, useRentalSettings } from '@/client/reads'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { useTapGuard } from '@/platform/tapGuard'
import { SKIP_CONFIRM_CONSENT_VERSION } from '@/rules/rentals/skipConfirm'

/**
 * Reads and changes "Keep watching", the setting to rent without confirmation. Calls `onDecided` when the
 * viewer has answered the question about it.
 */
export function useKeepWatching(onDecided = () => {}) {
  const { viewer } = useVorda()
  const ask = useAsk()
  const settings = useRentalSettings(viewer !== null)
  const on = settings.data?.skipRentalConfirm === true
  const { busy, error, run, clearFailure } = useAction()
  const [asking, setAsking] = useState(false)
  // True when a request to turn the setting on got no response, so the setting may be on.
  const [mayBeOn, setMayBeOn] = useState(false)

  // Closes the question and removes its error when the setting turns out to be on. This happens if only the
  // response to the request was lost.
  if (on && asking && !busy) {
    setAsking(false)
    clearFailure()
  }
  // Once the setting is on, rent buttons spend coins at once. A quick second tap is therefore ignored.
  useTapGuard(on)

  function finishQuestion() {
    setAsking(false)
    onDecided()
  }

  async function save(next: boolean) {
    // Only turning the setting on needs the viewer's consent.
    const body = { skipRentalConfirm: next, ...(next && { consentVersion: SKIP_CONFIRM_CONSENT_VERSION }) }
    const path = '/api/beta/rental-settings'
    /**
     * If the response is lost, sends the request a second time. If the service then refuses it, `ask` still
     * reports the lost response, because the first request may have changed the setting.
     */
    const sendAgain = () => ask<'updateRentalSettings'>(path, { body, ifLost: 'fail' })
    const request = ask<'updateRentalSettings'>(path, { body, ifLost: sendAgain })
    const newSettings = await request.catch((failure: unknown) => {
      if (next && isUnanswered(failure)) setMayBeOn(true)
      throw failure
    })
    replaceCachedData<'rentalSettings'>(readPath.rentalSettings, newSettings)
    setMayBeOn(false)
    finishQuestion()
  }

  return {
    loaded: settings.data !== null,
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
    /** "Not now". If a lost request may have turned the setting on, turns it off again. */
    decline() {
      if (mayBeOn) return void run(() => save(false))
      clearFailure()
      finishQuestion()
    },
  }
}
