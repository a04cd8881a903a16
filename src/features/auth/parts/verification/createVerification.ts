import { askAs } from '@/client/ask'
import { askPlayback } from '@/client/askPlayback'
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
import { episodeOfPath } from '@/rules/auth/verificationRental'
import { firstVerificationStage, type VerificationStage } from '@/rules/auth/verificationView'
import { createStore } from '@/rules/createStore'
import { markVerificationRentReturn } from '@/rules/rentals/rentalIntents'
import type { SheetExit } from './createSheetExit'

const STATUS = '/api/beta/adult-verification'

export interface VerificationState {
  stage: VerificationStage
  checked: boolean
  /** The service is being asked; a second tap does nothing. */
  busy: boolean
  signingIn: boolean
  failure: unknown
  /** What the page of the identity check is open with. */
  phone: Readonly<{ started: AdultVerificationStart; callback: string }> | null
  /** What a completed identity check found. */
  completed: AdultVerificationStatus | null
  /** The priced episode behind the verification; null when there is none or its price cannot be read. */
  playback: Playback | null
  pricing: boolean
}

interface Visit {
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
  destination: string
  intent: string | undefined
  /** The screen's own; with it, the wish to watch is marked once. */
  requestToken: object
}

interface VerificationServices {
  sheet: SheetExit
  /** The address on the service's website; fails where the build names none. */
  webUrl: (path: string) => string
  returnTo: (destination: string) => void
}

/** What the screen holds at the moment of a tap. */
interface Closing {
  /** Reads the viewer's status anew. */
  reload: () => Promise<void>
  /** Tells of a declaration on the page to which the viewer returns. */
  confirm: () => void
}

/** Whether what is behind the verification costs coins. */
export const isPaid = ({ playback }: Pick<VerificationState, 'playback'>) =>
  (playback?.access.priceCoins ?? 0) > 0

/** One viewer's way through the age verification, in one language. What is answered after its end is dropped. */
export function createVerification(
  { viewerId, locale, destination, intent, requestToken }: Visit,
  { sheet, webUrl, returnTo }: VerificationServices,
) {
  const ask = askAs(viewerId)
  const episodeId = episodeOfPath(destination)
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
  let live = false
  let returned = false

  function change(next: Partial<VerificationState>) {
    if (live) store.set({ ...store.get(), ...next })
  }

  async function readPrice(id: string, signal: AbortSignal) {
    try {
      const playback = await askPlayback(id, { viewerId, locale, signal })
      if (!signal.aborted) change({ playback, pricing: false })
    } catch {
      if (!signal.aborted) change({ pricing: false }) // the rental itself will name the price
    }
  }

  /** Back to what asked for the verification, which then starts or is rented by itself. */
  function goOn() {
    sheet.hide(() => {
      if (!live || returned) return
      returned = true
      markVerificationPlaybackIntent({ viewerId, locale, next: destination, intent, requestToken })
      const mayCost = store.get().playback === null || isPaid(store.get())
      if (viewerId !== null && rentalId !== null && mayCost) markVerificationRentReturn(rentalId, viewerId)
      returnTo(destination)
    })
  }

  async function guarded(step: () => Promise<void>, { reload }: Closing) {
    if (store.get().busy) return
    change({ busy: true, failure: null })
    try {
      await step()
    } catch (failure) {
      const underage = errorCodeOf(failure) === 'ADULT_VERIFICATION_UNDERAGE'
      change({ failure, stage: underage ? 'underage' : 'failed' })
      /** What the app knows of the viewer is outdated: the service may have taken an earlier attempt. */
      void reload()
    }
    change({ busy: false })
  }

  async function close(status: AdultVerificationStatus, { reload, confirm }: Closing) {
    if (!live) return
    if (!status.verified) throw new Error('ADULT_VERIFICATION_REQUIRED')
    await reload()
    if (!live) return
    if (status.method === 'DECLARATION') {
      confirm()
      goOn()
    } else {
      change({ completed: status, stage: 'complete' })
    }
  }

  /** The service may have taken what it did not answer. */
  const ifLost = async () => {
    const held = await ask<'adultVerificationStatus'>(STATUS)
    return held.verified ? held : null
  }

  async function declare(closing: Closing) {
    change({ stage: 'checking' })
    const body = { confirmed: true } as const
    const declared = ask<'declareAdultVerification'>(`${STATUS}/declare`, { body, ifLost })
    await close(await declared, closing)
  }

  async function openPhoneCheck() {
    change({ stage: 'preparing' })
    /** Without an address to return to, no attempt is opened. */
    const callback = nativeVerificationCallback(webUrl('/'))
    const started = await ask<'startAdultVerification'>(`${STATUS}/start`, {
      method: 'POST',
      body: {},
      /** An attempt that nobody ends comes to nothing. */
      ifLost: 'sendAgain',
    })
    if (live) sheet.hide(() => change({ phone: { started, callback } }))
  }

  return {
    subscribe: store.subscribe,
    get: store.get,
    change,
    goOn,

    /** The answer ends it. */
    begin() {
      const price = new AbortController()
      live = true
      clearVerificationPlaybackIntent()
      sheet.reset()
      if (rentalId !== null) void readPrice(rentalId, price.signal)
      return () => {
        live = false
        price.abort()
      }
    },

    start: (method: AdultVerificationMethod, closing: Closing) =>
      guarded(method === 'DECLARATION' ? () => declare(closing) : openPhoneCheck, closing),

    /** Null when the viewer has cancelled the check. */
    async endPhoneCheck(result: VerificationResult | null, closing: Closing) {
      const attempt = store.get().phone?.started.merchantUid
      change({ phone: null })
      sheet.show()
      if (result === null || result === 'incomplete' || result.merchantUid !== attempt) {
        return change({ stage: 'failed', failure: null })
      }
      change({ stage: 'checking' })
      await guarded(async () => {
        const options = { body: result, ifLost }
        await close(await ask<'completeAdultVerification'>(`${STATUS}/complete`, options), closing)
      }, closing)
    },

    /** What the viewer's status says while nothing has been asked of them, or nobody has answered what they told. */
    heed(
      stage: VerificationStage,
      { restriction, verified }: Pick<AdultVerificationStatus, 'restriction' | 'verified'>,
      settled: boolean,
    ) {
      const isDoubted = stage === 'failed' && isUnanswered(store.get().failure)
      if (stage !== 'intro' && stage !== 'guide' && stage !== 'rental' && !isDoubted) return
      if (restriction === 'UNDERAGE') change({ stage: 'underage' })
      else if (restriction === 'BLOCKED') {
        change({ stage: 'failed', failure: new Error('ADULT_VERIFICATION_BLOCKED') })
      } else if (settled && verified) goOn()
    },
  }
}
