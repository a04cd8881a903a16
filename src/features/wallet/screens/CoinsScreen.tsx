import { router, useIsFocused } from 'expo-router'
import { useDeferredValue, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useAnswered } from '@/client/load/useAnswered'
import { useCoinPacks, useRentalSettings, useWallet } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AttendanceClaim } from '@/contract/attendance'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { useAction } from '@/design/pieces/useAction'
import { Session } from '@/design/pieces/Session'
import { Screen } from '@/design/screen/Screen'
import { usePageFloor } from '@/design/screen/usePageFloor'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { Bone } from '@/design/skeleton/Bone'
import { PackRowsSkeleton } from '@/design/skeleton/PackRowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { AttendanceArrivalSheet } from '@/features/engagement/AttendanceArrivalSheet'
import { AttendanceCard } from '@/features/engagement/AttendanceCard'
import { useIsFirstContent } from '@/features/engagement/firstContent'
import { goAfterArrival } from '@/features/engagement/goAfterArrival'
import { usePushSetup } from '@/features/engagement/usePushSetup'
import { useReloadOnReward } from '@/features/engagement/useReloadOnReward'
import { useAttendance } from '@/features/engagement/useAttendance'
import { useResumeAccess } from '@/features/engagement/useResumeAccess'
import { useRewardZone } from '@/features/engagement/useRewardZone'
import { CenterStatus } from '@/features/rentals/CenterStatus'
import { CoverablePart } from '@/platform/covered'
import { href } from '@/platform/links'
import { resumeItem } from '@/rules/engagement/resumeItem'
import { packBadges } from '@/rules/rentals/coinPacks'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { thanksPaidBalance } from '@/rules/thanks/thanksReceipt'
import { thanksText } from '@/rules/thanks/thanksText'
import { billingActionLabel } from '@/rules/wallet/billingGuidance'
import { coinsPausedNotice } from '@/rules/wallet/coinLabels'
import { coinsView } from '@/rules/wallet/coinsView'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { useTellsOfCoins } from '../CoinNews'
import { CoinsCreditedSheet } from '../CoinsCreditedSheet'
import { CommerceUnavailable } from '../CommerceUnavailable'
import { openSupport } from '../openSupport'
import { BalanceCard } from '../parts/BalanceCard'
import { CoinActivity } from '../parts/CoinActivity'
import { TargetBox } from '../parts/TargetBox'
import { useOpenBelowHead } from '../parts/useOpenBelowHead'
import { ActionRow, RentalConfirmToggle } from '../RentalConfirmToggle'
import { RentalDisclosure } from '../RentalDisclosure'
import { CardButton, StateCard } from '../StateCard'
import { useStore } from '../StoreProvider'
import { useStoreTopUp } from '../useStoreTopUp'
import { useTestTopUp } from '../useTestTopUp'

interface CoinsScreenProps {
  /** What the viewer needs coins for, or null. */
  target: CoinTarget | null
}

/** The viewer's coins: how many, where they went, and more of them. */
export function CoinsScreen({ target }: CoinsScreenProps) {
  const { viewer, ready } = useVorda()
  if (!publicConfig.features.commerce) return <CommerceUnavailable testID="coins-screen" />
  if (!ready || !viewer) {
    return (
      <Screen testID="coins-screen">
        <Session />
      </Screen>
    )
  }
  return (
    <Screen scroll={false} testID="coins-screen">
      <Wallet key={viewer.id} target={target} />
    </Screen>
  )
}

/** About as high as the cards at the top become. */
const BALANCE_HEIGHT = 158
const ATTENDANCE_HEIGHT = 400

/** The stamp lands before the sheet covers it. */
const ARRIVAL_AFTER_MS = 650

const TABS = { charge: 'coins.topUp', history: 'coins.history' } as const

function Wallet({ target }: CoinsScreenProps) {
  const { config, locale, refresh } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const focused = useIsFocused()
  const floor = usePageFloor()
  const [chosen, setChosen] = useState<keyof typeof TABS>('charge')
  /** The tabs answer a tap at once; what belongs to it is drawn right after. */
  const tab = useDeferredValue(chosen)
  const wallet = useWallet()
  useReloadOnReward(wallet.reload)
  const packs = useCoinPacks()
  const topUps = useRead<'topUps'>('/api/beta/top-ups')
  const purchases = useRead<'purchases'>('/api/beta/purchases')
  const attendance = useAttendance()
  const setup = usePushSetup()
  useIsFirstContent()
  const reads = [wallet, packs, purchases, useRentalSettings(), attendance, ...(setup ? [setup] : [])]
  const answered = useAnswered(reads, 'coins')
  const timeZone = useRewardZone() ?? undefined
  const payments = config?.payments
  const viaStore = payments === 'STORE'
  const withoutMoney = payments === 'TEST' || payments === 'SIMULATED'
  const view = coinsView({
    walletLoaded: wallet.data !== null,
    packsLoaded: packs.data !== null,
    failed: wallet.error !== null || packs.error !== null,
    frozen: wallet.data?.frozen,
    config,
  })

  const thanksEpisodeId = target?.thanksEpisodeId
  const unsure = wallet.loading || wallet.error !== null
  const usable = thanksEpisodeId
    ? unsure
      ? null
      : thanksPaidBalance(wallet.data)
    : (wallet.data?.balance ?? null)
  const enough = target !== null && usable !== null && usable >= target.coins
  const missing = target && usable !== null ? Math.max(0, target.coins - usable) : 0
  const { recommendedId, minimumId } = packBadges(packs.data ?? [], missing)

  const reloadWallet = () => Promise.all([wallet.reload(), topUps.reload()])
  /** New coins are there, and the balance that has been read is older. */
  const [counting, setCounting] = useState(false)
  async function countCoins() {
    setCounting(true)
    await reloadWallet()
    setCounting(false)
  }
  const again = useAction()
  const loadAgain = () =>
    again.run(() =>
      Promise.all([reloadWallet(), packs.reload(), attendance.reload(), ...(config ? [] : [refresh()])]),
    )
  const selling = {
    packs: packs.data ?? [],
    startStarter: focused && tab === 'charge' && view === 'ready',
    recommendedPackId: recommendedId,
    minimumPackId: minimumId,
    onCredited: countCoins,
  }
  const store = useStore()
  useTellsOfCoins()
  const storeTopUp = useStoreTopUp({
    ...selling,
    enabled: viaStore && view === 'ready',
    onRefresh: () => void packs.reload(),
    info: <RentalDisclosure folded offer={null} />,
  })
  const testTopUp = useTestTopUp({ ...selling, enabled: withoutMoney && view === 'ready' })

  const [arrival, setArrival] = useState<AttendanceClaim | null>(null)
  const arriving = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(arriving.current), [])
  function arrive(claim: AttendanceClaim) {
    void wallet.reload()
    arriving.current = setTimeout(() => setArrival(claim), ARRIVAL_AFTER_MS)
  }
  const resume = useResumable()
  /** Whoever is short of coins for something came to buy them. */
  const { pageProps, onHead } = useOpenBelowHead(target !== null)

  const order = focused ? ((viaStore ? store?.order : testTopUp.order) ?? null) : null
  const clearOrder = () => (viaStore ? store?.clearOrder() : testTopUp.clearOrder())
  const checking = tab === 'charge' && (viaStore ? store?.verifying && !store.paid : testTopUp.busy)

  const mayGoBack = thanksEpisodeId !== undefined || router.canGoBack()
  function goBack() {
    if (thanksEpisodeId) router.dismissTo(href(`/watch/${encodeURIComponent(thanksEpisodeId)}?thanks=1`))
    else router.back()
  }
  const backLabel = thanksEpisodeId ? thanksText(locale, 'backThanks') : text('backToRent')

  return (
    <>
      <CoverablePart covered={checking === true} style={styles.whole}>
        <SheetScrollView
          testID="coins-scroll"
          {...pageProps}
          contentContainerStyle={[styles.page, { paddingBottom: floor }]}
        >
          {answered ? (
            <>
              <View onLayout={onHead} style={styles.head}>
                <BalanceCard
                  wallet={wallet.data}
                  counting={counting}
                  loading={wallet.loading}
                  purchases={purchases.data ?? (purchases.loading ? null : [])}
                  timeZone={timeZone}
                />
                {!thanksEpisodeId && <AttendanceCard onClaimed={arrive} />}
              </View>
              <KTabs>
                {(['charge', 'history'] as const).map(name => (
                  <KTab
                    key={name}
                    testID={`coins-tab-${name}`}
                    selected={chosen === name}
                    onPress={() => setChosen(name)}
                  >
                    {message(locale, TABS[name])}
                  </KTab>
                ))}
              </KTabs>
              {target && (wallet.data || thanksEpisodeId) && (
                <TargetBox
                  target={target}
                  usable={usable}
                  loading={wallet.loading}
                  onReload={() => void wallet.reload()}
                  onBack={mayGoBack ? goBack : null}
                />
              )}
              <SkeletonWhen when={view === 'loading'}>
                <PackRowsSkeleton />
              </SkeletonWhen>
              {view === 'error' && (
                <StateCard
                  announce
                  testID="coins-load-error"
                  title={
                    wallet.data && packs.data ? message(locale, 'loadState.couldNotLoad') : text('notLoaded')
                  }
                  body={text('checkConnection')}
                >
                  <CardButton
                    testID="coins-retry"
                    busy={again.busy || wallet.loading || packs.loading}
                    onPress={() => void loadAgain()}
                  >
                    {message(locale, 'common.retry')}
                  </CardButton>
                </StateCard>
              )}
              {view === 'paused' && (
                <StateCard testID="coins-paused" title={text('pausedTitle')} body={coinsPausedNotice(locale)}>
                  <CardButton
                    testID="coins-paused-support"
                    onPress={() =>
                      openSupport({
                        category: 'REFUND',
                        orderId: null,
                        from: 'coins',
                        subject: text('pausedSubject'),
                        summary: [text('pausedFact')],
                      })
                    }
                  >
                    {billingActionLabel('support', locale)}
                  </CardButton>
                </StateCard>
              )}
              {view === 'closed' && (
                <StateCard testID="coins-closed" title={text('closedTitle')} body={text('closedBody')} />
              )}
              {view === 'ready' && tab === 'charge' && (
                <>
                  {viaStore ? storeTopUp.body : testTopUp.body}
                  <View>
                    <RentalConfirmToggle rowBelow={storeTopUp.restore !== null} />
                    {storeTopUp.restore && <ActionRow testID="store-topup-restore" {...storeTopUp.restore} />}
                  </View>
                  {storeTopUp.notice}
                </>
              )}
              {tab === 'history' && (
                <CoinActivity wallet={wallet.data} topUps={topUps.data} timeZone={timeZone} />
              )}
            </>
          ) : (
            <SkeletonWhen when>
              <View style={styles.head}>
                {!target && <Bone h={BALANCE_HEIGHT} r={appRadius.card} />}
                {!target && <Bone h={ATTENDANCE_HEIGHT} r={appRadius.card} />}
                <PackRowsSkeleton />
              </View>
            </SkeletonWhen>
          )}
        </SheetScrollView>
      </CoverablePart>
      {checking && (
        <CenterStatus
          kind="wait"
          testID="coins-checking"
          title={message(locale, 'purchaseStatus.checking')}
        />
      )}
      <CoinsCreditedSheet
        order={order}
        balance={unsure || counting ? null : (wallet.data?.balance ?? null)}
        storeName={viaStore ? storeName(store?.platform) : text('testPayment')}
        onDone={clearOrder}
        undecided={target !== null && mayGoBack && wallet.loading}
        action={
          enough && mayGoBack
            ? {
                label: backLabel,
                onPress: () => {
                  clearOrder()
                  goBack()
                },
              }
            : null
        }
      />
      <AttendanceArrivalSheet
        claim={focused ? arrival : null}
        context={{ target: thanksEpisodeId ? null : target, resume }}
        onDone={() => setArrival(null)}
        onGo={step => {
          setArrival(null)
          goAfterArrival(step, resume)
        }}
      />
    </>
  )
}

/** The episode that the viewer watched last, with what it costs. */
function useResumable() {
  const { locale } = useVorda()
  const watched = useRead<'libraryPage'>(`/api/me/library-page?section=continue&locale=${locale}&limit=1`)
  const last = watched.data?.items.find(item => item.kind === 'continue')
  return useResumeAccess(last ? resumeItem(last, locale) : null, last?.work.slug ?? null, true)
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  head: { gap: theme.space[20] },
  page: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    gap: theme.space[20],
    padding: web.gutter,
  },
})
