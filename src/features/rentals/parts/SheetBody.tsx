import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AccessMode } from '@/contract/envelope'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'
import { appRadius, appText } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { BalanceUnavailable } from '@/features/wallet/BalanceUnavailable'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { autoRentNotCharged, autoRentReasonCopy } from '@/rules/rentals/autoRentReason'
import { subscribeToNothing } from '@/rules/createStore'
import { purchaseAsk } from '@/rules/rentals/purchaseWords'
import { rentalDisclosure } from '@/rules/rentals/rentalPeriod'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { unreportedCoins } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { KeepWatchingConsent } from './KeepWatchingConsent'
import type { RentalState, EpisodeRental } from './createRentalController'
import { AddedCoinsLine } from './AddedCoinsLine'
import { RENT_CONTROLS_HEIGHT, RentControls } from './RentControls'
import { RentalStateCard } from './RentalStateCard'
import { TopUpSection } from './TopUpSection'
import { useKeepWatchingChoice } from './useKeepWatchingChoice'
import { useRentalSheetData } from './useRentalSheetData'
import { useOpenRentalSupport } from './useOpenRentalSupport'
import { useSheetTopUp } from './useSheetTopUp'

/**
 * The status that the overlay on the sheet shows. `'unlocked'` has no overlay, because the viewer already had
 * access to the episode.
 */
export type RentalSheetStatus = 'checking' | AccessMode | 'unlocked' | null

export interface SheetBodyProps {
  rental: EpisodeRental
  state: RentalState
  target: RentalSheetTarget
  onClose: () => void
  onStatus: (status: RentalSheetStatus) => void
}

export function SheetBody({ target, rental, state, onClose, onStatus }: SheetBodyProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const text = useWords(WALLET_TEXTS)
  const { workTitle, episodeId, episodeTitle } = target
  const { phase, bought, credit, reason, priceBefore } = state
  const spending = phase !== 'unpaid'
  const reads = useRentalSheetData(target, spending)
  const { view, offer, balance, counting, balanceFailed, reload } = reads
  const unheard = useSyncExternalStore(subscribeToNothing, () => unreportedCoins(viewer?.id ?? '', episodeId))

  const enough = !spending && !counting && view === 'rent' && bought?.credited ? offer : null
  const spend = useEffectEvent(rental.spend)
  useEffect(() => {
    if (enough) spend(enough)
  }, [enough])

  function leaveFor(path: string) {
    onClose()
    goTo(path)
  }
  const keep = useKeepWatchingChoice()
  const topUp = useSheetTopUp({
    target,
    rental,
    disabled: spending || counting,
    short: view === 'short' ? offer : null,
    packs: reads.packs,
    reload,
    onLeave: leaveFor,
  })
  const support = useOpenRentalSupport({ target, offer, topUp, short: view === 'short', onClose })

  /** True when bought coins rent the episode without another press. */
  const rentsByItself = bought?.credited === true && (view === 'rent' || counting) && !balanceFailed
  const testing = topUp.forTest && topUp.busyId !== null && bought !== null
  const checking = topUp.store?.verifying === true || testing || rentsByItself
  function statusNow(): RentalSheetStatus {
    if (phase === 'paid' && offer) return offer.accessMode
    if (checking) return 'checking'
    return view === 'owned' ? 'unlocked' : null
  }
  const status = statusNow()
  const report = useEffectEvent(onStatus)
  useEffect(() => {
    report(status)
    return () => report(null)
  }, [status])

  const page = [styles.body, { paddingBottom: bottom + theme.space[16] }]
  /**
   * Hides the question about "Keep watching" when the episode can't be rented now, or is already being
   * rented.
   */
  if (keep.asking && (view !== 'rent' || rentsByItself)) keep.hide()
  else if (keep.asking) {
    return (
      <SheetScrollView contentContainerStyle={page}>
        <KeepWatchingConsent keep={keep} />
      </SheetScrollView>
    )
  }

  /** True once it is known whether coins were charged: the viewer has the episode, or a recheck succeeded. */
  const settled = view === 'owned' || (state.rechecked && !reads.failed)
  const told = reason === 'network' && settled ? null : reason
  /** True when the network notice replaces the loading or error card, because both have a retry button. */
  const checked = told === 'network' && (view === 'error' || view === 'loading')
  const offered = view === 'unavailable' ? null : offer
  const formerPrice = priceBefore === offered?.coins ? null : priceBefore
  const buys = offer !== null && (view === 'rent' || view === 'short' || view === 'counting')
  function title() {
    if (view === 'verify') return verificationWords(locale).verifyAction
    if (view === 'owned') return episodeTitle
    const named =
      offered?.accessMode === 'OWNED'
        ? message(locale, 'ownership.title', { title: episodeTitle })
        : message(locale, 'adultVerification.rentItem', { item: episodeTitle })
    if (!offered) return named
    return (
      <>
        {`${named} · `}
        {formerPrice !== null && (
          <>
            <Text style={styles.former}>{formatNumber(formerPrice, locale)}</Text>{' '}
          </>
        )}
        {coinsLabel(offered.coins, locale)}
      </>
    )
  }
  const { terms, license } = rentalDisclosure(offer, locale)
  return (
    <>
      <SheetHeader
        eyebrow={buys ? episodeTitle.trim() || workTitle : workTitle}
        title={buys ? undefined : title()}
        closeLabel={message(locale, 'common.close')}
        closeTestID="rental-sheet-close"
        closeDisabled={topUp.store?.verifying}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={page}>
        {buys && (
          <DialogTitle testID="sheet-ask" style={styles.ask}>
            {purchaseAsk(locale, offer.accessMode, target.item ?? episodeTitle)}
          </DialogTitle>
        )}
        {told && (
          <Notice
            kind="error"
            testID="sheet-not-charged"
            title={autoRentNotCharged(locale, told)}
            onRetry={told === 'network' ? () => void reload().then(rental.rechecked) : undefined}
            retrying={reads.loading}
            retryLabel={message(locale, 'rentalSheet.checkAgain')}
            retryTestID="sheet-recheck"
          >
            {autoRentReasonCopy(told, locale)}
          </Notice>
        )}
        {!buys && !checked && (
          <RentalStateCard
            view={view}
            chargeUnknown={reason === 'network' || unheard !== null}
            target={target}
            offer={offer}
            access={reads.access}
            loading={reads.loading}
            onRetry={() => void reload()}
            onSupport={() => support(text('pausedSubject'), 'WALLET_FROZEN', 'REFUND')}
            onWatch={rental.watchNow}
            onClose={onClose}
            onLeave={leaveFor}
          />
        )}
        {buys && (
          <>
            <BalanceUnavailable
              testID="sheet-balance-unread"
              wallet={reads.wallet}
              failed={balanceFailed}
              added={credit?.coins ?? null}
            >
              {/* Keeps the height of the sheet while the overlay covers it. */}
              <SkeletonWhen when={view === 'counting' || (view === 'rent' && rentsByItself)}>
                <Bone h={RENT_CONTROLS_HEIGHT} r={appRadius.card} />
              </SkeletonWhen>
              {credit && view === 'rent' && !rentsByItself && <AddedCoinsLine credit={credit} />}
              {view === 'rent' && !rentsByItself && (
                <RentControls
                  offer={offer}
                  balance={balance}
                  keep={keep}
                  busy={spending || counting}
                  onRent={() => void rental.pay(offer)}
                />
              )}
              {view === 'short' && (
                <TopUpSection
                  topUp={topUp}
                  offer={offer}
                  balance={balance}
                  formerPrice={formerPrice}
                  onSupport={support}
                  onClose={onClose}
                />
              )}
            </BalanceUnavailable>
            <Text style={styles.legal}>
              {joinSentences(terms, license, '')}
              <Text accessibilityRole="link" onPress={() => leaveFor('/legal')} style={styles.link}>
                {text('legalNotice')}
              </Text>
            </Text>
          </>
        )}
      </SheetScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  body: { gap: theme.space[16], paddingTop: theme.space[12] },
  ask: { ...appText.headline, color: web.text1 },
  former: { color: web.text3, textDecorationLine: 'line-through' },
  legal: { ...appText.caption, color: web.text3 },
  link: { color: web.text2, textDecorationLine: 'underline' },
})
