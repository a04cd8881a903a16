import { use, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AccessMode } from '@/contract/envelope'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetOpen } from '@/design/sheet/SheetOpen'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { WindowTitle } from '@/design/sheet/WindowTitle'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { BalanceUnread } from '@/features/wallet/BalanceUnread'
import { CREDITED_BRIEF_MS } from '@/features/wallet/CoinsCreditedSheet'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { autoRentNotCharged, autoRentReasonCopy } from '@/rules/rentals/autoRentReason'
import { purchaseAsk } from '@/rules/rentals/purchaseWords'
import { rentalDisclosure } from '@/rules/rentals/rentalPeriod'
import { pause } from '@/rules/runLater'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { mayBePaid } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { useRent } from '../useRent'
import { ConsentView } from './ConsentView'
import { createRentalSheet, shownOf } from './createRentalSheet'
import { CreditedLine } from './CreditedLine'
import { CONTROLS_HEIGHT, RentControls } from './RentControls'
import { SheetCard } from './SheetCard'
import { TopUpBlock } from './TopUpBlock'
import { useKeepWatchingChoice } from './useKeepWatchingChoice'
import { useRentalReads } from './useRentalReads'
import { useSheetSupport } from './useSheetSupport'
import { useSheetTopUp } from './useSheetTopUp'

export interface SheetStatus {
  /** What covers the sheet: money on its way, or what it has brought. */
  cover: 'checking' | AccessMode | null
  /** The episode proves to be the viewer's already. */
  owned: boolean
  /** What it may have cost: no answer came. */
  unanswered: number | null
}

export const QUIET: SheetStatus = { cover: null, owned: false, unanswered: null }

interface SheetBodyProps {
  target: RentalSheetTarget
  onClose: () => void
  onRented: (coins: number) => void
  onUnlocked: () => void
  onStatus: (status: SheetStatus) => void
}

const whileDoneShows = () => pause(CREDITED_BRIEF_MS)

export function SheetBody({ target, onClose, onRented, onUnlocked, onStatus }: SheetBodyProps) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? ''
  const { bottom } = useSafeAreaInsets()
  const text = useWords(WALLET_TEXTS)
  const rent = useRent()
  const reads = useRentalReads(target)
  const { found, reload } = reads
  const { workTitle, episodeTitle, reason: firstReason, unanswered: firstUnanswered } = target

  const [desk] = useState(() =>
    createRentalSheet({ reason: firstReason, unanswered: firstUnanswered, whileDoneShows }),
  )
  const state = useSyncExternalStore(desk.subscribe, desk.get)
  const { busy, reason, priceBefore, unanswered, credit, done } = state
  const { offer, balance } = state.paying ?? reads
  const { view, counting, step } = shownOf(state, found)
  /** Also in the moment before it begins, or what waits for a press would show and be read aloud. */
  const rentsByItself = state.rentsByItself || (state.boughtToRent && view === 'rent')
  const unread = counting && reads.count.failed
  /** Without its offer nobody knows which purchase an answer is still missing for. */
  const [mayBeBought] = useState(() => mayBePaid(viewerId, null))
  useEffect(() => {
    desk.follow({
      found,
      offer: reads.offer,
      balance: reads.balance,
      mayBePaid: reads.offer !== null && mayBePaid(viewerId, reads.offer),
      pay: wanted => rent(wanted, episodeTitle),
      reload,
      onRented,
    })
  })
  const open = use(SheetOpen)
  useEffect(() => {
    if (!open) desk.close()
  }, [open, desk])

  function leaveFor(path: string) {
    onClose()
    goTo(path)
  }
  const keep = useKeepWatchingChoice(reads.settings, () => desk.show('main'))
  const topUp = useSheetTopUp({
    target,
    desk,
    held: busy !== null || counting,
    short: view === 'short' ? offer : null,
    packs: reads.packs,
    reload,
    onLeave: leaveFor,
  })
  const support = useSheetSupport({ target, offer, topUp, short: view === 'short', onClose })

  /** Coins that were bought for the episode are still being counted. */
  const awaited = state.boughtToRent && counting && !unread
  const checking =
    topUp.store?.verifying === true || rentsByItself || awaited || (busy !== null && busy !== 'rent')
  const cover = done ?? (checking ? 'checking' : null)
  const owned = view === 'owned'
  const report = useEffectEvent(onStatus)
  useEffect(() => {
    report({ cover, owned, unanswered })
    return () => report(QUIET)
  }, [cover, owned, unanswered])

  const page = [styles.body, { paddingBottom: bottom + theme.space[16] }]
  if (step === 'consent') {
    return (
      <SheetScrollView contentContainerStyle={page}>
        <ConsentView error={keep.error} busy={keep.busy} onTurnOn={keep.turnOn} onLater={keep.decide} />
      </SheetScrollView>
    )
  }

  /** Whether coins were charged shows once the episode is the viewer's, or is still for rent after a check. */
  const settled = owned || (state.rechecked && !reads.failed)
  const told = reason === 'network' && settled ? null : reason
  /** The notice has the button already that reads everything anew. */
  const checked = told === 'network' && (view === 'error' || view === 'loading')
  const offered = view === 'unavailable' ? null : offer
  const formerPrice = priceBefore === offered?.coins ? null : priceBefore
  const known = balance !== null && (view === 'rent' || view === 'short')
  const buys = offer !== null && (known || counting)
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
          <WindowTitle testID="sheet-ask" style={styles.ask}>
            {purchaseAsk(locale, offer.accessMode, target.item ?? episodeTitle)}
          </WindowTitle>
        )}
        {told && (
          <Notice
            kind="error"
            testID="sheet-not-charged"
            title={autoRentNotCharged(locale, told)}
            onRetry={told === 'network' ? () => void desk.recheck() : undefined}
            retrying={reads.loading}
            retryLabel={message(locale, 'rentalSheet.checkAgain')}
            retryTestID="sheet-recheck"
          >
            {autoRentReasonCopy(told, locale)}
          </Notice>
        )}
        {!buys && !checked && (
          <SheetCard
            view={view}
            unsure={reason === 'network' || unanswered !== null || (offer === null && mayBeBought)}
            target={target}
            offer={offer}
            access={reads.access}
            loading={reads.loading}
            onRetry={() => void reload()}
            onSupport={() => support(text('pausedSubject'), 'WALLET_FROZEN', 'REFUND')}
            onWatch={unanswered === null ? onUnlocked : () => onRented(unanswered)}
            onClose={onClose}
            onLeave={leaveFor}
          />
        )}
        {buys && (
          <>
            <BalanceUnread
              testID="sheet-balance-unread"
              wallet={reads.wallet}
              failed={unread}
              added={credit?.coins ?? null}
            >
              {/* The sheet is no lower meanwhile, or it would move under what covers it. */}
              <SkeletonWhen when={view === 'counting' || (view === 'rent' && rentsByItself)}>
                <Bone h={CONTROLS_HEIGHT} r={appRadius.card} />
              </SkeletonWhen>
              {credit && view === 'rent' && !rentsByItself && <CreditedLine credit={credit} />}
              {view === 'rent' && !rentsByItself && (
                <RentControls
                  offer={offer}
                  balance={balance}
                  keep={keep}
                  busy={busy}
                  onAsk={() => desk.show('consent')}
                  onRent={() => void desk.rent()}
                />
              )}
              {view === 'short' && (
                <TopUpBlock
                  topUp={topUp}
                  offer={offer}
                  balance={balance}
                  formerPrice={formerPrice}
                  onSupport={support}
                  onClose={onClose}
                />
              )}
            </BalanceUnread>
            <Text style={styles.legal}>
              {terms} {license}{' '}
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
