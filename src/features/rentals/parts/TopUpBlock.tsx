import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AvailableCoinOffer, CoinPack } from '@/contract/commerce'
import { errorMessage } from '@/copy/errorMessage'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KTextButton } from '@/design/kit/KTextButton'
import { useAction } from '@/design/pieces/useAction'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { InSight } from '@/design/sheet/InSight'
import { theme, web } from '@/design/theme'
import { BillingHelp } from '@/features/wallet/BillingHelp'
import { checkStarterOffer } from '@/features/wallet/checkStarterOffer'
import { PackChoice } from '@/features/wallet/PackChoice'
import { stickyActionText } from '@/features/wallet/stickyActionText'
import { testTopUp } from '@/features/wallet/testTopUp'
import { useStarterOffer } from '@/features/wallet/useStarterOffer'
import { useStoreReadiness } from '@/features/wallet/useStoreReadiness'
import { packBadges } from '@/rules/rentals/coinPacks'
import { coinsHref } from '@/rules/rentals/coinTarget'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import { topUpStatusLabel } from '@/rules/wallet/coinLabels'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { AttendanceRow } from './AttendanceRow'
import type { Credit } from './SheetBody'

interface TopUpBlockProps {
  target: RentalSheetTarget
  offer: AvailableCoinOffer
  balance: number
  /** What the episode cost before the price changed; null where it didn't. */
  priceBefore: number | null
  /** Null until they have been read. */
  packs: readonly CoinPack[] | null
  packPrice: (pack: CoinPack) => string | null
  /** The pack whose test top-up runs. */
  action: string | null
  onAction: (action: string | null) => void
  error: string | null
  onError: (error: string | null) => void
  credit: Credit | null
  onTapped: (pack: CoinPack) => void
  /** The store is asked to sell a pack, or null where it wasn't. */
  onBuying: (packId: string | null) => void
  onCredited: (credit: Credit, here?: boolean) => void
  reloadWallet: () => Promise<void>
  reload: () => void
  onSupport: (subject: string, code: string | null) => void
  onLeave: (path: string) => void
  onClose: () => void
}

/** More coins, without leaving the episode that they are for. */
export function TopUpBlock(props: TopUpBlockProps) {
  const { target, offer, balance, priceBefore, packPrice, action, onAction, error, onError, credit } = props
  const { onTapped, onBuying, onCredited, reloadWallet, reload, onSupport, onLeave, onClose } = props
  const { viewer, config, locale } = useVorda()
  const text = useWords(RENTAL_SHEET_TEXTS)
  const payments = config?.payments
  const viaStore = payments === 'STORE'
  const sells = viaStore || payments === 'TEST' || payments === 'SIMULATED'
  const packs = props.packs ?? []
  const {
    store,
    accountToken,
    readiness,
    guidance,
    reload: reloadStore,
  } = useStoreReadiness({
    enabled: viaStore,
    packs,
    packsLoaded: props.packs !== null,
    origin: 'rental',
    onRefresh: reload,
  })
  const paymentBlock = store?.paymentBlock ?? null
  const ready = !viaStore || (readiness === 'ready' && !guidance && !paymentBlock)
  const starter = useStarterOffer({
    enabled: sells,
    episodeId: offer.available && ready ? target.episodeId : null,
  })
  const refreshStarter = useEffectEvent(() => void starter.refresh())
  useEffect(() => {
    if (credit) refreshStarter()
  }, [credit])

  const missing = offer.coins - balance
  const { recommendedId, minimumId } = packBadges(packs, missing)
  const { run } = useAction()
  const busy = action !== null || Boolean(store?.busy) || store?.verifying === true
  const unsettled = sells && !(starter.settled && ready)
  const held = busy || store?.processing === true || unsettled

  const viewerId = viewer?.id ?? ''
  async function buyTest(pack: CoinPack, mode: 'TEST' | 'SIMULATED') {
    const topUp = await testTopUp(viewerId, pack.id, mode)
    if (topUp.status === 'PAID') onCredited(topUp, true)
    else onError(walletText('nothingCharged'))
    await reloadWallet()
  }
  async function chargeTest(pack: CoinPack, mode: 'TEST' | 'SIMULATED') {
    onAction(pack.id)
    await buyTest(pack, mode).catch((failure: unknown) => onError(errorMessage(failure, locale)))
    onAction(null)
  }

  async function charge(pack: CoinPack) {
    onError(null)
    if (payments === 'TEST' || payments === 'SIMULATED') return chargeTest(pack, payments)
    if (!viaStore) return onLeave(coinsHref({ coins: offer.coins, title: target.episodeTitle }))
    if (!store?.connected || !accountToken || !pack.storeProductId) {
      return onError(text('connecting', { store: storeName(store?.platform) }))
    }
    store.clearOrder()
    onBuying(store.busy || store.isProcessing() ? null : pack.id)
    await store.buy(pack.id, pack.storeProductId, accountToken, 'rental')
  }

  async function start(pack: CoinPack) {
    onTapped(pack)
    const bonus = sells ? await checkStarterOffer(starter, packs, pack) : 'stands'
    if (bonus === 'stands') await charge(pack)
    if (bonus === 'changed') onError(message(locale, 'starter.changedReview'))
  }

  const walletText = useWords(WALLET_TEXTS)
  const owned = offer.accessMode === 'OWNED'
  const blocked = viaStore && (readiness === 'unreachable' || paymentBlock !== null)
  return (
    <View style={styles.block}>
      <View testID="sheet-balance" style={styles.row}>
        <Text style={styles.quiet}>
          {message(locale, 'coins.balanceLine', { balance: formatNumber(balance, locale) })}
        </Text>
        <Text style={styles.missing}>{text('moreNeeded', { missing })}</Text>
      </View>
      <AttendanceRow
        missing={missing}
        busy={busy}
        onError={onError}
        onCredited={onCredited}
        reloadWallet={reloadWallet}
      />
      <SummaryDivider />
      <View testID="sheet-price" style={styles.row}>
        <Text style={styles.quiet}>
          {message(locale, owned ? 'ownership.priceLine' : 'rentalSheet.priceLine')}
        </Text>
        <View style={styles.price}>
          <CoinGlyph size={14} />
          {priceBefore !== null && <Text style={styles.before}>{formatNumber(priceBefore, locale)}</Text>}
          <Text style={styles.coins}>{formatNumber(offer.coins, locale)}</Text>
        </View>
      </View>

      {blocked ? (
        <BillingHelp
          preparing
          store={store}
          snapshot={paymentBlock ?? store?.diagnostic ?? null}
          from="watch"
          onReload={reloadStore}
          leave={onClose}
          testID={paymentBlock ? 'sheet-store-unavailable' : 'sheet-store-unreachable'}
        />
      ) : (
        <>
          <PackChoice
            inSheet
            starter={starter}
            statusTestID="sheet-starter-status"
            packs={packs}
            testIDPrefix="sheet-pack-"
            price={packPrice}
            disabled={held}
            recommendedPackId={recommendedId}
            minimumPackId={minimumId}
            onPick={pack => {
              if (!busy && !unsettled) void run(() => start(pack))
            }}
          />
          {guidance && !store?.verifying && (
            <View>
              <BillingHelp
                store={store}
                snapshot={store?.diagnostic ?? null}
                from="watch"
                onReload={reloadStore}
                leave={onClose}
                testID="sheet-billing-help"
              />
              {/* The packs above it go while their offer is read again, and push it down as they return. */}
              {!starter.loading && <InSight>{null}</InSight>}
            </View>
          )}
          {!guidance && !store?.verifying && <Outcome {...{ error, store, onSupport }} />}
          {!viaStore && <Text style={stickyActionText.note}>{text('nothingCharged')}</Text>}
        </>
      )}
    </View>
  )
}

type OutcomeProps = Pick<TopUpBlockProps, 'error' | 'onSupport'> & {
  store: ReturnType<typeof useStoreReadiness>['store']
}

function Outcome({ error, store, onSupport }: OutcomeProps) {
  const { locale } = useVorda()
  const text = useWords(RENTAL_SHEET_TEXTS)
  const walletText = useWords(WALLET_TEXTS)
  const { notice = null, noticeKind = null, errorCode = null, order = null } = store ?? {}
  const help = (code: string | null) => (
    <KTextButton
      underline
      testID="sheet-topup-support"
      layout={styles.help}
      onPress={() => onSupport(message(locale, 'rentalSheet.topUpIncomplete'), code)}
    >
      {message(locale, 'coinRental.contactSupport')}
    </KTextButton>
  )
  if (error) {
    return (
      <InSight>
        <View testID="sheet-topup-failed" accessibilityRole="alert">
          <Text style={stickyActionText.alert}>{`${text('incomplete')} ${error}`}</Text>
          {help(errorCode)}
        </View>
      </InSight>
    )
  }
  if (order && order.status !== 'PAID') {
    return (
      <InSight>
        <View testID="sheet-topup-closed" accessibilityRole="alert">
          <Text style={stickyActionText.alert}>{walletText('notAdded')}</Text>
          <Text style={stickyActionText.note}>
            {`${topUpStatusLabel(order.status, locale)} · ${walletText('contactIfCharged')}`}
          </Text>
          {help(order.status)}
        </View>
      </InSight>
    )
  }
  if (noticeKind === 'cancelled') {
    return (
      <InSight>
        <Text style={stickyActionText.alert}>{message(locale, 'rentalSheet.youClosedThePaymentWindow')}</Text>
      </InSight>
    )
  }
  if (notice) {
    const quiet = noticeKind === 'pending' || noticeKind === 'owned'
    return (
      <InSight key={noticeKind}>
        <Text style={quiet ? stickyActionText.note : stickyActionText.alert}>{notice}</Text>
      </InSight>
    )
  }
  if (noticeKind !== 'nothing_to_restore') return null
  return (
    <InSight key={noticeKind}>
      <View testID="sheet-nothing-to-restore" accessibilityLiveRegion="polite">
        <Text style={stickyActionText.note}>{message(locale, 'storeTopUp.nothingToRestore')}</Text>
        {help(null)}
      </View>
    </InSight>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[14] },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[8],
  },
  quiet: { ...appText.label, color: web.text2 },
  missing: { ...appText.titleSm, color: web.brandText },
  price: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  before: { ...appText.label, color: web.text3, textDecorationLine: 'line-through' },
  coins: { ...appText.titleSm, color: web.text1 },
  help: { alignSelf: 'center', minHeight: 32, alignItems: 'center' },
})
