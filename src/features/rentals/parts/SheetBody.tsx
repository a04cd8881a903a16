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

/** The content of the rental sheet: the offer for an episode, or why it can't be rented. */
export function SheetBody({ target, rental, state, onClose, onStatus }: SheetBodyProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const say = useWords(WALLET_TEXTS)
  const { workTitle, episodeId, episodeTitle } = target
  const { phase, boughtPack, credit: addedCoins, reason, priceBefore } = state
  const spending = phase !== 'unpaid'
  const sheetData = useRentalSheetData(target, spending)
  const { view, offer, balance, reloading, balanceFailed, reload } = sheetData
  // Coins that an earlier attempt may have spent. Read at each render, as nothing reports a change.
  const unreportedCharge = useSyncExternalStore(subscribeToNothing, () =>
    unreportedCoins(viewer?.id ?? '', episodeId),
  )

  // The offer that bought coins pay for without another press, once the new balance has loaded.
  const offerToRent = !spending && !reloading && view === 'rent' && boughtPack?.credited ? offer : null
  const spend = useEffectEvent(rental.spend)
  useEffect(() => {
    if (offerToRent) spend(offerToRent)
  }, [offerToRent])

  function leaveFor(path: string) {
    onClose()
    goTo(path)
  }
  const keepWatching = useKeepWatchingChoice()
  const topUp = useSheetTopUp({
    target,
    rental,
    disabled: spending || reloading,
    short: view === 'short' ? offer : null,
    packs: sheetData.packs,
    reload,
    onLeave: leaveFor,
  })
  const openSupport = useOpenRentalSupport({ target, offer, topUp, short: view === 'short', onClose })

  // True when bought coins rent the episode without another press.
  const rentsByItself = boughtPack?.credited === true && (view === 'rent' || reloading) && !balanceFailed
  const isTestPayment = topUp.forTest && topUp.busyId !== null && boughtPack !== null
  const checking = topUp.store?.verifying === true || isTestPayment || rentsByItself
  function getStatus(): RentalSheetStatus {
    if (phase === 'paid' && offer) return offer.accessMode
    if (checking) return 'checking'
    return view === 'owned' ? 'unlocked' : null
  }
  const status = getStatus()
  const report = useEffectEvent(onStatus)
  useEffect(() => {
    report(status)
    return () => report(null)
  }, [status])

  const contentStyle = [styles.body, { paddingBottom: bottom + theme.space[16] }]
  const canRent = view === 'rent' && !rentsByItself
  if (keepWatching.asking) {
    if (canRent) {
      return (
        <SheetScrollView contentContainerStyle={contentStyle}>
          <KeepWatchingConsent keepWatching={keepWatching} />
        </SheetScrollView>
      )
    }
    // The episode can't be rented now, or is already being rented, so the question is no longer needed.
    keepWatching.hide()
  }

  // True once it is known whether coins were charged: the viewer has the episode, or a recheck succeeded.
  const isChargeKnown = view === 'owned' || (state.rechecked && !sheetData.failed)
  const shownReason = reason === 'network' && isChargeKnown ? null : reason
  // True when the network notice replaces the loading or error card, because both have a retry button.
  const noticeReplacesCard = shownReason === 'network' && (view === 'error' || view === 'loading')
  const shownOffer = view === 'unavailable' ? null : offer
  const formerPrice = priceBefore === shownOffer?.coins ? null : priceBefore
  const showsPurchase = offer !== null && (view === 'rent' || view === 'short' || view === 'counting')
  function renderTitle() {
    if (view === 'verify') return verificationWords(locale).verifyAction
    if (view === 'owned') return episodeTitle
    const titleText =
      shownOffer?.accessMode === 'OWNED'
        ? message(locale, 'ownership.title', { title: episodeTitle })
        : message(locale, 'adultVerification.rentItem', { item: episodeTitle })
    if (!shownOffer) return titleText
    return (
      <>
        {`${titleText} · `}
        {formerPrice !== null && (
          <>
            <Text style={styles.former}>{formatNumber(formerPrice, locale)}</Text>{' '}
          </>
        )}
        {coinsLabel(shownOffer.coins, locale)}
      </>
    )
  }
  const { terms, license } = rentalDisclosure(offer, locale)
  return (
    <>
      <SheetHeader
        eyebrow={showsPurchase ? episodeTitle.trim() || workTitle : workTitle}
        title={showsPurchase ? undefined : renderTitle()}
        closeLabel={message(locale, 'common.close')}
        closeTestID="rental-sheet-close"
        closeDisabled={topUp.store?.verifying}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={contentStyle}>
        {showsPurchase && (
          <DialogTitle testID="sheet-ask" style={styles.ask}>
            {purchaseAsk(locale, offer.accessMode, target.item ?? episodeTitle)}
          </DialogTitle>
        )}
        {shownReason && (
          <Notice
            kind="error"
            testID="sheet-not-charged"
            title={autoRentNotCharged(locale, shownReason)}
            onRetry={shownReason === 'network' ? () => void reload().then(rental.rechecked) : undefined}
            retrying={sheetData.loading}
            retryLabel={message(locale, 'rentalSheet.checkAgain')}
            retryTestID="sheet-recheck"
          >
            {autoRentReasonCopy(shownReason, locale)}
          </Notice>
        )}
        {!showsPurchase && !noticeReplacesCard && (
          <RentalStateCard
            view={view}
            chargeUnknown={reason === 'network' || unreportedCharge !== null}
            target={target}
            offer={offer}
            access={sheetData.access}
            loading={sheetData.loading}
            onRetry={() => void reload()}
            onSupport={() => openSupport(say('pausedSubject'), 'WALLET_FROZEN', 'REFUND')}
            onWatch={rental.watchNow}
            onClose={onClose}
            onLeave={leaveFor}
          />
        )}
        {showsPurchase && (
          <>
            <BalanceUnavailable
              testID="sheet-balance-unread"
              wallet={sheetData.wallet}
              failed={balanceFailed}
              addedCoins={addedCoins?.coins ?? null}
            >
              {/* Keeps the height of the sheet while the overlay covers it. */}
              <SkeletonWhen when={view === 'counting' || (view === 'rent' && rentsByItself)}>
                <Bone h={RENT_CONTROLS_HEIGHT} r={appRadius.card} />
              </SkeletonWhen>
              {addedCoins && canRent && <AddedCoinsLine credit={addedCoins} />}
              {canRent && (
                <RentControls
                  offer={offer}
                  balance={balance}
                  keepWatching={keepWatching}
                  busy={spending || reloading}
                  onRent={() => void rental.pay(offer)}
                />
              )}
              {view === 'short' && (
                <TopUpSection
                  topUp={topUp}
                  offer={offer}
                  balance={balance}
                  formerPrice={formerPrice}
                  onSupport={openSupport}
                  onClose={onClose}
                />
              )}
            </BalanceUnavailable>
            {/* The empty sentence adds a space before the link. */}
            <Text style={styles.legal}>
              {joinSentences(terms, license, '')}
              <Text accessibilityRole="link" onPress={() => leaveFor('/legal')} style={styles.link}>
                {say('legalNotice')}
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
