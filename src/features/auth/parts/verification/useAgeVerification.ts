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
  // Identifies this page, so that it starts playback only once, even with several verifications.
  const [requestToken] = useState(() => ({}))
  const viewerId = viewer?.id ?? null
  const key = JSON.stringify([viewerId, locale, destination, intent])

  const create = () =>
    createVerification(
      { viewerId, locale, destination, intent, requestToken },
      { sheet, webUrl: publicShareUrl, returnTo: path => router.dismissTo(href(path)) },
    )
  const [current, setCurrent] = useState(() => ({ key, verification: create() }))
  if (current.key !== key) setCurrent({ key, verification: create() })

  const { verification } = current
  useEffect(() => verification.begin(), [verification])
  useFocusEffect(sheet.focus)
  return { verification, sheet }
}

/**
 * Loads the titles of the series and episode that the viewer wants to watch. For an episode that costs coins,
 * also loads the rental terms. `grantedSlug` is the series' slug, if the app already knows it.
 */
function useWatchItem(
  episodeId: string | null,
  grantedSlug: string | undefined,
  verified: boolean,
  paid: boolean,
) {
  const { locale } = useVorda()
  // Before the verification, only a rental shows the title, and its slug loads together with its price.
  const needsSlug = episodeId !== null && verified && !grantedSlug
  const episodeWork = useRead<'episodeWork'>(
    needsSlug ? `/api/episodes/${encodeURIComponent(episodeId)}/work?locale=${locale}` : null,
  )
  const slug = grantedSlug ?? (episodeWork.error ? null : (episodeWork.data?.workSlug ?? null))
  const work = useWorkDetail(slug)
  const offers = useCoinOffers(paid ? work.data?.work.id : null)
  return {
    item: verificationWatchSummary(work.error ? null : work.data, slug, episodeId, locale),
    offer: listedEpisodeOffer(offers.data, episodeId),
    /** Without `episodeWork`, which is only loaded after the verification. */
    loading: work.loading || offers.loading,
  }
}

/**
 * Returns what the age verification shows and what its buttons do. `next` is the path to which the viewer
 * returns, `intent` the reason for the verification.
 */
export function useAgeVerification(next: string | undefined, intent: string | undefined) {
  const { viewer, locale, ready } = useVorda()
  const toast = useToast()
  const signedIn = viewer !== null
  const destination = safeInternalPath(next, '/')

  const { verification, sheet } = useVerification(destination, intent)
  const state = useSyncExternalStore(verification.subscribe, verification.get, verification.get)
  const { stage, checked, busy, signingIn, failure, phone, completed, playback, pricing } = state
  const isShown = useSyncExternalStore(sheet.subscribe, sheet.isShown, sheet.isShown)
  // The sheet waits for `ready`. Only then is it known whether the viewer is a guest, who sees a different
  // view.
  const visible = isShown && ready && phone === null
  useLayoutEffect(() => {
    if (visible) sheet.markOpen()
  }, [sheet, visible])

  const { data: status, loading, error, reload } = useAdultVerification(signedIn)
  // Stays true while the status reloads, so that the viewer can try again even if the service is slow.
  const hasStatus = status !== null && error === null
  const settled = hasStatus && !loading
  useEffect(() => {
    if (status) verification.applyStatus(stage, status, settled)
  }, [verification, status, settled, stage])

  const method = verificationMethod(status?.requiredMethod, locale)
  const words = verificationWords(locale, status?.minimumAge)
  const paid = costsCoins(state)
  const episodeId = signedIn ? episodeIdOfPath(destination) : null
  const watch = useWatchItem(episodeId, playback?.workSlug, status?.verified === true, paid)
  const { item, offer } = watch
  const isOfferLoading = stage === 'rental' && (pricing || watch.loading)
  const locked = busy || signingIn || isWaitingStage(stage)
  const isViewKnown = completed !== null || (ready && (!signedIn || (hasStatus && !isOfferLoading)))
  const view = verificationView({ stage, method, signedIn, known: isViewKnown, locked, paid })

  const wallet = useWallet(signedIn && paid)
  const countdown = useCountdown(
    stage === 'complete' && completed !== null && visible,
    verification.returnToContent,
  )

  const finishOptions = {
    reload,
    confirm: () => toast({ message: words.declarationComplete, destination }),
  }
  /** The viewer leaves without a verification, so nothing may play automatically. */
  function exit(go: () => void) {
    clearVerificationPlaybackIntent()
    sheet.hide(go)
  }
  const begin = () => verification.change({ stage: introStageOf(method) })
  const intentParameter = intent ? `intent=${encodeURIComponent(intent)}&` : ''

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
    returnTo: `/verify-age?${intentParameter}next=${encodeURIComponent(destination)}`,
    /** Without an error, the phone check was not completed, perhaps because the phone isn't the viewer's. */
    ownPhoneNotice: method === 'PORTONE' && failure === null,
    failureText: failure === null ? null : errorMessage(failure, locale),
    statusError: error,
    unavailable: settled && !status.available,
    startDisabled: !ready || locked || !hasStatus || !status.available || stage === 'complete',
    guideDisabled: !ready || !hasStatus,

    begin,
    openGuide: () => verification.change({ stage: 'guide' }),
    toggle: () => verification.change({ checked: !checked }),
    start: () => void verification.start(method, finishOptions),
    endPhoneCheck: (result: Parameters<typeof verification.endPhoneCheck>[0]) =>
      void verification.endPhoneCheck(result, finishOptions),
    signIn: {
      busy: (isBusy: boolean) => verification.change({ signingIn: isBusy }),
      done() {
        verification.change({ signingIn: false })
        void reload()
      },
    },
    resume: verification.returnToContent,
    retry() {
      // The service may have accepted a request that seemed to fail, and only the status shows that. So the
      // status is loaded again if it could not be loaded before.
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
