import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { requestScope } from '@/client/api'
import { useCoinOffers, useCoinPacks, useRentalSettings, useWallet, useWorkDetail } from '@/client/reads'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'
import { errorMessage } from '@/copy/errorMessage'
import { formatDate, formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { useInSight } from '@/design/sheet/useInSight'
import { theme, web } from '@/design/theme'
import { useReloadOnReward } from '@/features/engagement/useReloadOnReward'
import { CREDITED_BRIEF_MS } from '@/features/wallet/CoinsCreditedSheet'
import { openSupport } from '@/features/wallet/openSupport'
import { useStore } from '@/features/wallet/StoreProvider'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { autoRentNotCharged, autoRentReasonCopy, autoRentReasonForCode } from '@/rules/rentals/autoRentReason'
import { rentalDisclosure } from '@/rules/rentals/rentalPeriod'
import { listedOffer } from '@/rules/rentals/rentalOffers'
import { purchaseAsk } from '@/rules/rentals/purchaseWords'
import { rentalView } from '@/rules/rentals/sheetView'
import { billingSupportSummary } from '@/rules/wallet/billingGuidance'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { storeDisplayPrice } from '@/rules/wallet/storePrices'
import { storeName } from '@/rules/wallet/storePurchase'
import type { SupportPrefill } from '@/rules/wallet/supportPrefill'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import type { RentalCharge } from '../ChargeToast'
import { keepWatchingDecided, rememberKeepWatchingDecided } from '../keepWatchingMemory'
import { purchaseOffer } from '../purchaseOffer'
import { setKeepWatching } from '../rentalSettings'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { useRentalNews } from '../useRentalNews'
import { ConsentView } from './ConsentView'
import { CreditedLine } from './CreditedLine'
import { RentControls } from './RentControls'
import { SheetCard } from './SheetCard'
import { TopUpBlock } from './TopUpBlock'

/** What covers the sheet: money on its way, or what it has brought. */
export type SheetStatus = 'checking' | 'RENTAL' | 'OWNED' | null

/** Coins that have just arrived. */
export type Credit = Pick<CoinTopUp, 'coins' | 'bonusCoins' | 'offer'>

interface SheetBodyProps {
  target: RentalSheetTarget
  onClose: () => void
  onRented: (charge: RentalCharge) => void
  onUnlocked: () => void
  onStatus: (status: SheetStatus) => void
  onOwned: (owned: boolean) => void
}

export function SheetBody({ target, onClose, onRented, onUnlocked, onStatus, onOwned }: SheetBodyProps) {
  const { viewer, config, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const viewerId = viewer?.id ?? ''
  const walletText = useWords(WALLET_TEXTS)
  const store = useStore()
  const news = useRentalNews()
  const { workId, workSlug, workTitle, episodeId, episodeTitle } = target
  const viaStore = config?.payments === 'STORE'

  const offers = useCoinOffers(workId)
  const wallet = useWallet()
  useReloadOnReward(wallet.reload)
  const settings = useRentalSettings()
  const packs = useCoinPacks()
  const offer = listedOffer(offers.data, episodeId)
  const missing = offers.data !== null && !offer?.available
  const work = useWorkDetail(missing ? workSlug : null)
  const episode =
    work.data && !work.error
      ? [...work.data.episodes, ...(work.data.specials ?? [])].find(({ id }) => id === episodeId)
      : undefined
  const balance = wallet.data?.balance ?? null
  const found = rentalView({
    loaded: Boolean(offers.data && wallet.data && settings.data),
    failed: Boolean(offers.error || wallet.error || settings.error),
    frozen: wallet.data?.frozen,
    available: offer?.available === true,
    coins: offer?.coins,
    balance,
    work: missing
      ? {
          loading: work.loading || !work.data,
          failed: work.error !== null,
          access: episode?.access ?? null,
        }
      : null,
  })

  const [step, setStep] = useState<'main' | 'consent'>('main')
  const [reason, setReason] = useState(target.reason)
  const [error, setError] = useState<string | null>(null)
  const [rechecked, setRechecked] = useState(false)
  /** "rent", or the pack whose test top-up runs. */
  const [action, setAction] = useState<string | null>(null)
  /** The service calls the episode the viewer's own before the sheet knows that it is paid. */
  const owned = found === 'unavailable' && offer?.unavailableReason === 'ALREADY_OWNED'
  const view = action === 'rent' ? 'rent' : owned ? 'owned' : found
  const tellOwned = useEffectEvent(onOwned)
  useEffect(() => {
    tellOwned(view === 'owned')
    return () => tellOwned(false)
  }, [view])
  const [credit, setCredit] = useState<Credit | null>(null)
  const [tappedPack, setTappedPack] = useState<CoinPack | null>(null)
  const [priceBefore, setPriceBefore] = useState<number | null>(null)
  const [done, setDone] = useState<'RENTAL' | 'OWNED' | null>(null)
  const [rentsItself, setRentsItself] = useState(false)
  /** The credit of a pack that was bought here pays for the episode without another press. */
  const creditedHere = useRef(false)
  const renting = useRef(false)
  const seen = useInSight()

  const reads = [offers, wallet, settings, packs, ...(missing ? [work] : [])]
  const reload = () => void Promise.all(reads.map(read => read.reload()))
  const leaveFor = (path: string) => {
    onClose()
    goTo(path)
  }

  /* Renting */

  async function rent(itself = false) {
    if (renting.current || view !== 'rent' || !offer || balance === null) return
    renting.current = true
    setAction('rent')
    setReason(null)
    setRechecked(false)
    setRentsItself(itself)
    const charge = { coins: offer.coins, balance: balance - offer.coins }
    const session = requestScope.capture()
    try {
      await purchaseOffer(viewerId, offer)
    } catch (failure) {
      /** Whoever has signed in since has no part in it. */
      if (!seen.current && requestScope.accepts(session)) news.failed(episodeTitle, failure)
      setPriceBefore(offer.coins)
      setReason(autoRentReasonForCode(errorCodeOf(failure)))
      setStep('main')
      setRentsItself(false)
      await Promise.all([offers.reload(), wallet.reload(), settings.reload()])
      setAction(null)
      renting.current = false
      return
    }
    if (!itself) return onRented(charge)
    setRentsItself(false)
    setDone(offer.accessMode === 'OWNED' ? 'OWNED' : 'RENTAL')
    /** The page hears of it also when the sheet is closed meanwhile. */
    setTimeout(() => onRented(charge), CREDITED_BRIEF_MS)
  }

  const rentItself = useEffectEvent((_arrived: Credit | null) => {
    if (!creditedHere.current) return
    creditedHere.current = false
    void rent(true)
  })
  const mayRent = view === 'rent' && action === null
  useEffect(() => {
    if (mayRent) rentItself(credit)
  }, [mayRent, credit])

  /** Coins that came without a purchase leave a pack that was bought here to pay for the episode. */
  function credited(arrived: Credit, here?: boolean) {
    if (here !== undefined) creditedHere.current = here
    setCredit(arrived)
    setError(null)
    setReason(null)
    setStep('main')
  }

  /** The pack whose purchase began here, until its coins are there or it has failed. */
  const boughtHere = useRef<string | null>(null)
  const hearCredit = useEffectEvent(async (topUp: CoinTopUp) => {
    const here = boughtHere.current === topUp.packId
    if (here) boughtHere.current = null
    credited(topUp, here)
    store?.clearOrder()
    await wallet.reload()
  })
  const subscribe = store?.onCredited
  useEffect(() => subscribe?.(topUp => hearCredit(topUp)), [subscribe])
  const storeError = store?.error
  const storeNotice = store?.noticeKind
  useEffect(() => {
    const failed = storeNotice === 'failed' || storeNotice === 'unavailable' || storeNotice === 'cancelled'
    if (storeError || failed) boughtHere.current = null
  }, [storeError, storeNotice])

  const checking = store?.verifying === true || rentsItself || (action !== null && action !== 'rent')
  const status = done ?? (checking ? 'checking' : null)
  const report = useEffectEvent(onStatus)
  useEffect(() => {
    report(status)
    return () => report(null)
  }, [status])

  /* Renting without a question from now on */

  const [writing, setWriting] = useState(false)
  const [keptHere, setKeptHere] = useState<boolean | null>(null)
  /** Whoever has answered once is not asked again on this device. */
  const [decided, setDecided] = useState(true)
  useEffect(() => {
    let left = false
    void keepWatchingDecided(viewerId).then(answer => !left && setDecided(answer))
    return () => void (left = true)
  }, [viewerId])
  const keeps = keptHere ?? settings.data?.skipRentalConfirm === true
  const needsConsent = settings.data !== null && !keeps && !decided

  function decide() {
    setDecided(true)
    void rememberKeepWatchingDecided(viewerId)
  }
  async function writeKeepWatching(on: boolean) {
    setWriting(true)
    setError(null)
    try {
      await setKeepWatching(on, viewerId)
      setKeptHere(on)
      decide()
      if (on) setStep('main')
      void settings.reload()
    } catch (failure) {
      setError(errorMessage(failure, locale))
    }
    setWriting(false)
  }
  function changeKeepWatching(on: boolean) {
    if (on) setStep('consent')
    else if (needsConsent) decide()
    else if (!writing) void writeKeepWatching(false)
  }

  /* Help */

  const packPrice = (pack: CoinPack) =>
    viaStore ? storeDisplayPrice(store?.products ?? [], pack) : formatMoney(pack, locale)

  function support(subject: string, code: string | null, category: SupportPrefill['category'] = 'PURCHASE') {
    const now = formatDate(new Date(), locale, { dateStyle: 'medium', timeStyle: 'short' })
    const price = tappedPack && packPrice(tappedPack)
    const bought = tappedPack && walletText('coinPack', { coins: formatNumber(tappedPack.coins, locale) })
    openSupport(
      {
        category,
        orderId: store?.failedOrderId ?? null,
        from: 'watch',
        subject,
        summary: [
          ...billingSupportSummary(store?.diagnostic ?? null),
          [workTitle, episodeTitle, ...(offer ? [coinsLabel(offer.coins, locale)] : [])].join(' · '),
          ...(bought && view === 'short' ? [price ? `${bought} · ${price}` : bought] : []),
          `${now} · ${viaStore ? storeName(store?.platform) : 'TEST'}`,
          ...(code ? [walletText('error', { code })] : []),
        ],
      },
      onClose,
    )
  }

  if (step === 'consent' && view === 'rent') {
    return (
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[16] }]}>
        <ConsentView
          error={error}
          busy={writing}
          onTurnOn={() => void (writing || writeKeepWatching(true))}
          onLater={() => {
            decide()
            setStep('main')
          }}
        />
      </SheetScrollView>
    )
  }

  async function recheck() {
    await Promise.all(reads.map(read => read.reload()))
    setRechecked(true)
  }
  /** Whether coins were charged shows once the episode is the viewer's, or is still for rent after a check. */
  const settled = view === 'owned' || (rechecked && reads.every(read => read.error === null))
  const told = reason === 'network' && settled ? null : reason
  const offered = view === 'unavailable' ? null : offer
  const changedPrice = offered && priceBefore !== null && priceBefore !== offered.coins ? priceBefore : null
  const buys = step === 'main' && (view === 'rent' || view === 'short') && offer !== null && balance !== null
  function title() {
    if (view === 'verify') return verificationWords(locale).verifyAction
    if (view === 'owned') return episodeTitle
    const named =
      offered?.accessMode === 'OWNED'
        ? message(locale, 'ownership.title', { title: episodeTitle })
        : message(locale, 'adultVerification.rentItem', { item: episodeTitle })
    return offered ? `${named} · ${coinsLabel(offered.coins, locale)}` : named
  }
  const { terms, license } = rentalDisclosure(offer, locale)
  return (
    <>
      <SheetHeader
        eyebrow={buys ? episodeTitle.trim() || workTitle : workTitle}
        title={buys ? undefined : title()}
        closeLabel={message(locale, 'common.close')}
        closeTestID="rental-sheet-close"
        closeDisabled={store?.verifying}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[16] }]}>
        {buys && (
          <Text accessibilityRole="header" testID="sheet-ask" style={styles.ask}>
            {purchaseAsk(locale, offer.accessMode, target.item ?? episodeTitle)}
          </Text>
        )}
        {told && (
          <Notice
            kind="error"
            testID="sheet-not-charged"
            title={autoRentNotCharged(locale, told)}
            onRetry={told === 'network' ? () => void recheck() : undefined}
            retrying={reads.some(read => read.loading)}
            retryLabel={message(locale, 'rentalSheet.checkAgain')}
            retryTestID="sheet-recheck"
          >
            {autoRentReasonCopy(told, locale)}
          </Notice>
        )}
        {!buys && (
          <SheetCard
            view={view}
            unsure={reason === 'network'}
            target={target}
            offer={offer}
            access={episode?.access ?? null}
            loading={[offers, wallet, settings, work].some(read => read.loading)}
            onRetry={reload}
            onSupport={() => support(walletText('pausedSubject'), 'WALLET_FROZEN', 'REFUND')}
            onWatch={onUnlocked}
            onClose={onClose}
            onLeave={leaveFor}
          />
        )}
        {buys && (
          <>
            {credit && view === 'rent' && !rentsItself && <CreditedLine credit={credit} />}
            {view === 'rent' && !rentsItself && (
              <RentControls
                offer={offer}
                balance={balance}
                error={error}
                keepWatching={keeps || needsConsent}
                switchDisabled={!settings.data || action !== null || writing}
                onKeepWatching={changeKeepWatching}
                busy={action === 'rent'}
                onRent={() => (needsConsent ? setStep('consent') : void rent())}
              />
            )}
            {view === 'short' && (
              <TopUpBlock
                target={target}
                offer={offer}
                balance={balance}
                priceBefore={changedPrice}
                packs={packs.data}
                packPrice={packPrice}
                action={action}
                onAction={setAction}
                error={error}
                onError={setError}
                credit={credit}
                onTapped={pack => {
                  setTappedPack(pack)
                  setCredit(null)
                }}
                onBuying={packId => void (boughtHere.current = packId)}
                onCredited={credited}
                reloadWallet={wallet.reload}
                reload={reload}
                onSupport={support}
                onLeave={leaveFor}
                onClose={onClose}
              />
            )}
            <Text style={styles.legal}>
              {terms} {license}{' '}
              <Text accessibilityRole="link" onPress={() => leaveFor('/legal')} style={styles.link}>
                {walletText('legalNotice')}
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
  legal: { ...appText.caption, color: web.text3 },
  link: { color: web.text2, textDecorationLine: 'underline' },
})
