import { useState } from 'react'
import { isUnanswered } from '@/client/http/ClientError'
import { putRead } from '@/client/load/putRead'
import { readPath, useRentalSettings } from '@/client/reads'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { useTapGuard } from '@/platform/tapGuard'
import { SKIP_CONFIRM_CONSENT_VERSION } from '@/rules/rentals/skipConfirm'

/**
 * Whether the service rents without a question, and the one question that comes before it is turned on. `onDecided`
 * hears that the viewer has answered it.
 */
export function useKeepWatching(onDecided = () => {}) {
  const { viewer } = useVorda()
  const ask = useAsk()
  const settings = useRentalSettings(viewer !== null)
  const on = settings.data?.skipRentalConfirm === true
  const { busy, error, run, forgetFailure } = useAction()
  const [asking, setAsking] = useState(false)
  /** Nobody has heard whether it was turned on. */
  const [doubted, setDoubted] = useState(false)

  /** It was turned on without an answer: nothing has failed. */
  if (on && asking && !busy) {
    setAsking(false)
    forgetFailure()
  }
  /** Buttons that have asked spend coins at once. No second tap on a question hits one. */
  useTapGuard(on)

  function decide() {
    setAsking(false)
    onDecided()
  }

  async function save(next: boolean) {
    /** Only turning it on needs the viewer's consent. */
    const body = { skipRentalConfirm: next, ...(next && { consentVersion: SKIP_CONFIRM_CONSENT_VERSION }) }
    const path = '/api/beta/rental-settings'
    /** A refusal of the second attempt says nothing of the first, which may have been taken. */
    const ifLost = () => ask<'updateRentalSettings'>(path, { body, ifLost: 'fail' })
    const sent = ask<'updateRentalSettings'>(path, { body, ifLost })
    const held = await sent.catch((failure: unknown) => {
      if (next && isUnanswered(failure)) setDoubted(true)
      throw failure
    })
    putRead<'rentalSettings'>(readPath.rentalSettings, held)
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
    /** Fails with the reason; the other ways to change it keep that as `error`. */
    save,
    turnOn: () => void run(() => save(true)),
    turnOff: () => void run(() => save(false)),
    /** "Not now" leaves it off, also where it may have been turned on. */
    decline() {
      if (doubted) return void run(() => save(false))
      forgetFailure()
      decide()
    },
  }
}
