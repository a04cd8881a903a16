import { router, useFocusEffect } from 'expo-router'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { publicShareUrl } from '@/client/config'
import { useAdultVerification, useCoinOffers, useWallet, useWorkDetail } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { goTo } from '@/design/navigation/goTo'
import { useToast } from '@/design/toast/useToast'
import { href } from '@/platform/links'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { clearVerificationPlaybackIntent } from '@/rules/auth/verificationPlaybackIntents'
import { episodeIdOfPath, verificationWatchSummary } from '@/rules/auth/verificationRental'
import {
  introStageOf,
  isWaitingStage,
  verificationMethod,
  verificationView,
} from '@/rules/auth/verificationView'
import { listedEpisodeOffer } from '@/rules/rentals/rentalOffers'
import { safeInternalPath } from '@/rules/shell/safeInternalPath'
import { createSheetNavigation } from './createSheetNavigation'
import { createVerification, costsCoins } from './createVerification'
import { useCountdown } from './useCountdown'

/** Creates a verification, and a new one whenever the viewer, the language or the URL parameters change. */
function useVerification(destination: string, intent: string | undefined) {
  const { viewer, locale } = useVorda()
  const [sheet] = useState(createSheetNavigation)
  const [requestToken] = useState(() => ({}))
  const viewerId = viewer?.id ?? null
  const key = JSON.stringify([viewerId, locale, destination, intent])

  const create = () =>
    createVerification(
      { viewerId, locale, destination, intent, requestToken },
      { sheet, webUrl: publicShareUrl, returnTo: path => router.dismissTo(href(path)) },
    )
  const [visit, setVisit] = useState(() => ({ key, verification: create() }))
  if (visit.key !== key) setVisit({ key, verification: create() })

  const { verification } = visit
  useEffect(() => verification.begin(), [verification])
  useFocusEffect(sheet.focus)
  return { verification, sheet }
}

/**
 * Loads the titles of the series and episode that the viewer wants to watch. For an episode that costs coins,
 * also loads the rental terms.
 */
function useWatchItem(
  episodeId: string | null,
  grantedSlug: string | undefined,
  verified: boolean,
  paid: boolean,
) {
  const { locale } = useVorda()
  const asked = episodeId !== null && verified && !grantedSlug
  const found = useRead<'episodeWork'>(
    asked ? `/api/episodes/${encodeURIComponent(episodeId)}/work?locale=${locale}` : null,
  )
  const slug = grantedSlug ?? (found.error ? null : (found.data?.workSlug ?? null))
  const work = useWorkDetail(slug)
  const offers = useCoinOffers(paid ? work.data?.work.id : null)
  return {
    item: verificationWatchSummary(work.error ? null : work.data, slug, episodeId, locale),
    offer: listedEpisodeOffer(offers.data, episodeId),
    reading: work.loading || offers.loading,
  }
}

export function useAgeVerification(next: string | undefined, intent: string | undefined) {
  const { viewer, locale, ready } = useVorda()
  const toast = useToast()
  const signedIn = viewer !== null
  const destination = safeInternalPath(next, '/')

  const { verification, sheet } = useVerification(destination, intent)
  const state = useSyncExternalStore(verification.subscribe, verification.get, verification.get)
  const { stage, checked, busy, signingIn, failure, phone, completed, playback, pricing } = state
  const shown = useSyncExternalStore(sheet.subscribe, sheet.isShown, sheet.isShown)
  /**
   * The sheet waits for `ready`. Only then is it known whether the viewer is a guest, who sees a different
   * view.
   */
  const visible = shown && ready && phone === null
  useLayoutEffect(() => {
    if (visible) sheet.markOpen()
  }, [sheet, visible])

  const { data: status, loading, error, reload } = useAdultVerification(signedIn)
  /** Stays true while the status reloads, so that the viewer can try again even if the service is slow. */
  const answered = status !== null && error === null
  const settled = answered && !loading
  useEffect(() => {
    if (status) verification.applyStatus(stage, status, settled)
  }, [verification, status, settled, stage])

  const method = verificationMethod(status?.requiredMethod, locale)
  const words = verificationWords(locale, status?.minimumAge)
  const paid = costsCoins(state)
  const episodeId = signedIn ? episodeIdOfPath(destination) : null
  const watch = useWatchItem(episodeId, playback?.workSlug, status?.verified === true, paid)
  const { item, offer } = watch
  const offering = stage === 'rental' && (pricing || watch.reading)
  const locked = busy || signingIn || isWaitingStage(stage)
  const known = completed !== null || (ready && (!signedIn || (answered && !offering)))
  const view = verificationView({ stage, method, signedIn, known, locked, paid })

  const wallet = useWallet(signedIn && paid)
  const countdown = useCountdown(
    stage === 'complete' && completed !== null && visible,
    verification.returnToContent,
  )

  const closing = {
    reload,
    confirm: () => toast({ message: words.declarationComplete, destination }),
  }
  /** The viewer leaves without a verification, so nothing may play automatically. */
  function exit(go: () => void) {
    clearVerificationPlaybackIntent()
    sheet.hide(go)
  }
  const begin = () => verification.change({ stage: introStageOf(method) })

  return {
    view,
    sheet,
    visible,
    locked,
    words,
    stage,
    checked,
    phone,
    completed,
    playback,
    wallet: wallet.error ? null : wallet.data,
    item,
    offer,
    resumeLabel: item ? words.resumeItem(item.label) : undefined,
    countdown,
    /** The path to which a sign-in in the browser returns. */
    returnTo: `/verify-age?${intent ? `intent=${encodeURIComponent(intent)}&` : ''}next=${encodeURIComponent(destination)}`,
    ownPhoneNotice: method === 'PORTONE' && failure === null,
    failureText: failure === null ? null : errorMessage(failure, locale),
    statusError: error,
    unavailable: settled && !status.available,
    startDisabled: !ready || locked || !answered || !status.available || stage === 'complete',
    guideDisabled: !ready || !answered,

    begin,
    openGuide: () => verification.change({ stage: 'guide' }),
    toggle: () => verification.change({ checked: !checked }),
    start: () => void verification.start(method, closing),
    endPhoneCheck: (result: Parameters<typeof verification.endPhoneCheck>[0]) =>
      void verification.endPhoneCheck(result, closing),
    signIn: {
      busy: (now: boolean) => verification.change({ signingIn: now }),
      done() {
        verification.change({ signingIn: false })
        void reload()
      },
    },
    resume: verification.returnToContent,
    retry() {
      /**
       * The service may have accepted a request that seemed to fail, and only the status shows that. So the
       * status is loaded again if it could not be loaded before.
       */
      if (error !== null) void reload()
      verification.change({ failure: null, stage: introStageOf(method) })
    },
    reload: () => void reload(),
    leave() {
      if (!locked) exit(() => (router.canGoBack() ? router.back() : router.replace('/')))
    },
    support: () => exit(() => goTo('/support')),
    goHome: () => exit(() => router.dismissTo('/')),
  }
}

export type AgeVerification = ReturnType<typeof useAgeVerification>
