import { askAs } from '@/client/ask'
import { requestPlayback } from '@/client/requestPlayback'
import { isUnanswered } from '@/client/http/ClientError'
import type { AdultVerificationStart, AdultVerificationStatus } from '@/contract/adultVerification'
import type { Playback } from '@/contract/works'
import { errorCodeOf } from '@/copy/errorKind'
import type { UiLocale } from '@/copy/locales'
import type { AdultVerificationMethod } from '@/rules/auth/ageRules'
import { nativeVerificationCallback } from '@/rules/auth/nativeVerificationCallback'
import type { VerificationResult } from '@/rules/auth/nativeVerificationResult'
import {
  clearVerificationPlaybackIntent,
  markVerificationPlaybackIntent,
} from '@/rules/auth/verificationPlaybackIntents'
import { episodeIdOfPath } from '@/rules/auth/verificationRental'
import { firstVerificationStage, type VerificationStage } from '@/rules/auth/verificationView'
import { createStore } from '@/rules/createStore'
import { markVerificationRentReturn } from '@/rules/rentals/rentalIntents'
import type { SheetNavigation } from './createSheetNavigation'

const STATUS = '/api/beta/adult-verification'

export interface VerificationState {
  stage: VerificationStage
  checked: boolean
  /** True while a request runs. Further taps are ignored. */
  busy: boolean
  signingIn: boolean
  failure: unknown
  /** What the page of the identity check needs. Null while that page is closed. */
  phone: Readonly<{ started: AdultVerificationStart; callback: string }> | null
  /** The viewer's status after a completed identity check. */
  completed: AdultVerificationStatus | null
  /** The episode to rent, with its price. Null when there is none or it could not be loaded. */
  playback: Playback | null
  pricing: boolean
}

interface VerificationOptions {
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
  destination: string
  intent: string | undefined
  /** Identifies the opened verification page, which can make an episode start by itself only once. */
  requestToken: object
}

interface VerificationServices {
  sheet: SheetNavigation
  /** Returns the URL of a path on the service's website. Throws if the build has no website. */
  webUrl: (path: string) => string
  returnTo: (destination: string) => void
}

interface FinishOptions {
  /** Reloads the viewer's status. */
  reload: () => Promise<void>
  /** Shows a toast about the declaration on the page to which the viewer returns. */
  confirm: () => void
}

/** True when the content behind the verification costs coins. */
export const costsCoins = ({ playback }: Pick<VerificationState, 'playback'>) =>
  (playback?.access.priceCoins ?? 0) > 0

/** The age verification of one viewer in one language. Responses that arrive after its end are ignored. */
export function createVerification(
  { viewerId, locale, destination, intent, requestToken }: VerificationOptions,
  { sheet, webUrl, returnTo }: VerificationServices,
) {
  const ask = askAs(viewerId)
  const episodeId = episodeIdOfPath(destination)
  const rentalId = viewerId !== null && intent === 'rent' ? episodeId : null
  const store = createStore<VerificationState>({
    stage: firstVerificationStage(intent),
    checked: false,
    busy: false,
    signingIn: false,
    failure: null,
    phone: null,
    completed: null,
    playback: null,
    pricing: rentalId !== null,
  })
  let isActive = false
  let hasReturned = false

  function change(next: Partial<VerificationState>) {
    if (isActive) store.set({ ...store.get(), ...next })
  }

  async function readPrice(id: string, signal: AbortSignal) {
    try {
      const playback = await requestPlayback(id, { viewerId, locale, signal })
      if (!signal.aborted) change({ playback, pricing: false })
    } catch {
      if (!signal.aborted) change({ pricing: false }) // the rental sheet will load and show the price instead
    }
  }

  /**
   * Returns to the page that asked for the verification, which then plays or rents the episode automatically.
   */
  function returnToContent() {
    sheet.hide(() => {
      if (!isActive || hasReturned) return
      hasReturned = true
      markVerificationPlaybackIntent({ viewerId, locale, next: destination, intent, requestToken })
      // Without `playback`, the price is unknown.
      const mayCost = store.get().playback === null || costsCoins(store.get())
      if (viewerId !== null && rentalId !== null && mayCost) markVerificationRentReturn(rentalId, viewerId)
      returnTo(destination)
    })
  }

  async function runStep(step: () => Promise<void>, { reload }: FinishOptions) {
    if (store.get().busy) return
    change({ busy: true, failure: null })
    try {
      await step()
    } catch (failure) {
      const underage = errorCodeOf(failure) === 'ADULT_VERIFICATION_UNDERAGE'
      change({ failure, stage: underage ? 'underage' : 'failed' })
      // The loaded status may be outdated, because the service may have accepted this or an earlier attempt.
      void reload()
    }
    change({ busy: false })
  }

  async function finish(
    status: AdultVerificationStatus,
    { reload, confirm: showDeclarationToast }: FinishOptions,
  ) {
    if (!isActive) return
    if (!status.verified) throw new Error('ADULT_VERIFICATION_REQUIRED')
    await reload()
    if (!isActive) return
    // A toast on the next page confirms a declaration. The result of an identity check has its own stage.
    if (status.method === 'DECLARATION') {
      showDeclarationToast()
      returnToContent()
    } else {
      change({ completed: status, stage: 'complete' })
    }
  }

  /**
   * Called when the response to a declaration or to the result of an identity check was lost. Returns the
   * viewer's status if the service has verified their age, otherwise null.
   */
  const ifLost = async () => {
    const currentStatus = await ask<'adultVerificationStatus'>(STATUS)
    return currentStatus.verified ? currentStatus : null
  }

  async function declare(finishOptions: FinishOptions) {
    change({ stage: 'checking' })
    const body = { confirmed: true } as const
    const declared = ask<'declareAdultVerification'>(`${STATUS}/declare`, { body, ifLost })
    await finish(await declared, finishOptions)
  }

  async function openPhoneCheck() {
    change({ stage: 'preparing' })
    // Throws if the build has no URL to which the check can return. So it has to run before the service
    // starts an attempt.
    const callback = nativeVerificationCallback(webUrl('/'))
    const started = await ask<'startAdultVerification'>(`${STATUS}/start`, {
      method: 'POST',
      body: {},
      // An attempt that is never completed has no effect, so the request can safely be sent again.
      ifLost: 'sendAgain',
    })
    if (isActive) sheet.hide(() => change({ phone: { started, callback } }))
  }

  return {
    subscribe: store.subscribe,
    get: store.get,
    change,
    returnToContent,

    /** Starts the verification. Returns the function that ends it. */
    begin() {
      const priceRequest = new AbortController()
      isActive = true
      clearVerificationPlaybackIntent()
      sheet.reset()
      if (rentalId !== null) void readPrice(rentalId, priceRequest.signal)
      return () => {
        isActive = false
        priceRequest.abort()
      }
    },

    start: (method: AdultVerificationMethod, finishOptions: FinishOptions) =>
      runStep(method === 'DECLARATION' ? () => declare(finishOptions) : openPhoneCheck, finishOptions),

    /** `result` is null when the viewer has cancelled the check. */
    async endPhoneCheck(result: VerificationResult | null, finishOptions: FinishOptions) {
      const attemptId = store.get().phone?.started.merchantUid
      change({ phone: null })
      sheet.show()
      if (result === null || result === 'incomplete' || result.merchantUid !== attemptId) {
        return change({ stage: 'failed', failure: null })
      }
      change({ stage: 'checking' })
      await runStep(async () => {
        const options = { body: result, ifLost }
        await finish(await ask<'completeAdultVerification'>(`${STATUS}/complete`, options), finishOptions)
      }, finishOptions)
    },

    /**
     * Applies a newly loaded status if the viewer hasn't started yet, or if the response to their last
     * request was lost. `settled` is false while the status loads again, or if that has failed.
     */
    applyStatus(
      stage: VerificationStage,
      { restriction, verified }: Pick<AdultVerificationStatus, 'restriction' | 'verified'>,
      settled: boolean,
    ) {
      const isResultUnknown = stage === 'failed' && isUnanswered(store.get().failure)
      if (stage !== 'intro' && stage !== 'guide' && stage !== 'rental' && !isResultUnknown) return
      if (restriction === 'UNDERAGE') change({ stage: 'underage' })
      else if (restriction === 'BLOCKED') {
        change({ stage: 'failed', failure: new Error('ADULT_VERIFICATION_BLOCKED') })
      } else if (settled && verified) returnToContent()
    },
  }
}
