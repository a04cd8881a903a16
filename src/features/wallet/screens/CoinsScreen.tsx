import { router, useIsFocused } from 'expo-router'
import { useDeferredValue, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AttendanceClaim } from '@/contract/attendance'
import { message } from '@/copy/message'
import { appColumn, appRadius } from '@/design/appStyles'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Session } from '@/design/pieces/Session'
import { Screen } from '@/design/screen/Screen'
import { ScrollEndProvider } from '@/design/screen/ScrollEndProvider'
import { usePageBottomPadding } from '@/design/screen/usePageBottomPadding'
import { useScrollEndSource } from '@/design/screen/useScrollEndSource'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { Bone } from '@/design/skeleton/Bone'
import { PackRowsSkeleton } from '@/design/skeleton/PackRowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { AttendanceCard } from '@/features/engagement/AttendanceCard'
import { useMarkFirstContentShown } from '@/features/engagement/firstContent'
import { useRewardTimeZone } from '@/features/engagement/useRewardTimeZone'
import { href } from '@/platform/links'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { thanksText } from '@/rules/thanks/thanksText'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { useSuppressCoinToasts } from '../CoinToasts'
import { CommerceUnavailable } from '../CommerceUnavailable'
import { BalanceCard } from '../parts/BalanceCard'
import { CoinHistory } from '../parts/CoinHistory'
import { CoinsAddedSheets } from '../parts/CoinsAddedSheets'
import { PacksPlaceholder } from '../parts/PacksPlaceholder'
import { CoinTargetCard } from '../parts/CoinTargetCard'
import { TopUpTab } from '../parts/TopUpTab'
import { useCoinsPage } from '../parts/useCoinsPage'
import { useScrollPastHeader } from '../parts/useScrollPastHeader'

interface CoinsScreenProps {
  /** The purchase that the viewer needs coins for, or null. */
  target: CoinTarget | null
}

/** The viewer's balance, coin history and packs to buy. */
export function CoinsScreen({ target }: CoinsScreenProps) {
  const { viewer, ready } = useVorda()
  if (!publicConfig.features.commerce) return <CommerceUnavailable testID="coins-screen" />
  if (!ready) {
    return (
      <Screen scroll={false} testID="coins-screen">
        <View style={styles.wait}>
          <LoadingSpinner />
        </View>
      </Screen>
    )
  }
  if (!viewer) {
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

/** Approximate heights of the cards at the top, for the skeleton. */
const BALANCE_HEIGHT = 158
const ATTENDANCE_HEIGHT = 400

/** Delay of the check-in's sheet, which would otherwise cover the stamp animation. */
const ARRIVAL_SHEET_DELAY_MS = 650

const TABS = { charge: 'coins.topUp', history: 'coins.history' } as const

function Wallet({ target }: CoinsScreenProps) {
  const { locale } = useVorda()
  const bottomPadding = usePageBottomPadding()
  const focused = useIsFocused()
  const [chosenTab, setChosenTab] = useState<keyof typeof TABS>('charge')
  // The pressed tab is highlighted at once. Its content may render a moment later.
  const tab = useDeferredValue(chosenTab)
  const page = useCoinsPage(target, focused && tab === 'charge')
  const { wallet, purchases, need, sale } = page
  useMarkFirstContentShown()
  useSuppressCoinToasts()
  const timeZone = useRewardTimeZone() ?? undefined
  // A viewer who needs coins for a `target` sees the packs first. On the history tab, this would scroll back
  // whenever more entries appear.
  const { pageProps, onHeaderLayout } = useScrollPastHeader(target !== null && chosenTab === 'charge')
  const { subscribe, scrollProps } = useScrollEndSource()
  const balanceFirst = target === null && page.balanceStatus.loaded
  const back = useBackButton(target)
  const { arrival, arrive, forgetArrival } = useArrival()
  function handleCheckIn(claim: AttendanceClaim) {
    page.setAddedCoins(claim.coins)
    arrive(claim)
  }
  // True while a payment is being checked, but not while the balance reloads afterwards.
  const checking =
    tab === 'charge' && (sale.viaStore ? sale.store?.verifying && !sale.store.crediting : sale.busy)

  // Empty when loading has failed, so that the card does not show a skeleton forever.
  const shownPurchases = purchases.data ?? (purchases.loading ? null : [])
  // A check-in earns free coins, which can't pay for a Thanks.
  const showsAttendance = page.answered && !target?.thanksEpisodeId
  const head = (
    <View onLayout={onHeaderLayout} style={styles.head}>
      <BalanceCard wallet={wallet.data} purchases={shownPurchases} timeZone={timeZone} />
      {showsAttendance && <AttendanceCard onClaimed={handleCheckIn} />}
    </View>
  )
  const content = (
    <>
      <KTabs>
        {(['charge', 'history'] as const).map(name => (
          <KTab
            key={name}
            testID={`coins-tab-${name}`}
            selected={chosenTab === name}
            onPress={() => setChosenTab(name)}
          >
            {message(locale, TABS[name])}
          </KTab>
        ))}
      </KTabs>
      {/* If the balance can't be loaded, the card says so for a Thanks. For other targets, the page does. */}
      {target && (wallet.data || page.balanceStatus.reloading || target.thanksEpisodeId) && (
        <CoinTargetCard
          target={target}
          usable={need.usable}
          loading={wallet.loading}
          failed={page.balanceStatus.failed}
          onReload={() => void wallet.reload()}
          onBack={back && back.onPress}
        />
      )}
      {/* Shown on both tabs: it also reports frozen coins and a balance that failed to load. */}
      <PacksPlaceholder page={page} />
      {page.view === 'ready' && tab === 'charge' && <TopUpTab page={page} />}
      {tab === 'history' && (
        <CoinHistory wallet={wallet.data} topUps={page.topUps.data} timeZone={timeZone} />
      )}
    </>
  )
  return (
    <>
      <SheetScrollView
        testID="coins-scroll"
        {...scrollProps}
        {...pageProps}
        onContentSizeChange={(width, height) => {
          scrollProps.onContentSizeChange(width, height)
          pageProps.onContentSizeChange()
        }}
        contentContainerStyle={[styles.page, { paddingBottom: bottomPadding }]}
      >
        {(page.answered || balanceFirst) && head}
        {page.answered ? (
          <ScrollEndProvider subscribe={subscribe}>{content}</ScrollEndProvider>
        ) : (
          <CoinsSkeleton packsOnly={target !== null} balanceShown={page.balanceStatus.loaded} />
        )}
      </SheetScrollView>
      <CoinsAddedSheets
        page={page}
        checking={checking === true}
        target={target}
        back={back}
        arrival={arrival}
        onArrivalDone={forgetArrival}
      />
    </>
  )
}

/**
 * Returns the button that goes back to the page where the coins are needed. Null when there is no page to go
 * back to.
 */
function useBackButton(target: CoinTarget | null) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const episodeId = target?.thanksEpisodeId
  if (episodeId) {
    const path = href(`/watch/${encodeURIComponent(episodeId)}?thanks=1`)
    return { label: thanksText(locale, 'backThanks'), onPress: () => router.dismissTo(path) }
  }
  return router.canGoBack() ? { label: say('backToRent'), onPress: () => router.back() } : null
}

/**
 * Returns the check-in whose coins a sheet reports, or null. `arrive` opens that sheet after the stamp
 * animation.
 */
function useArrival() {
  const [arrival, setArrival] = useState<AttendanceClaim | null>(null)
  const timerRef = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timerRef.current), [])
  return {
    arrival,
    arrive: (claim: AttendanceClaim) =>
      void (timerRef.current = setTimeout(() => setArrival(claim), ARRIVAL_SHEET_DELAY_MS)),
    forgetArrival: () => setArrival(null),
  }
}

/**
 * The skeleton of the coins page. `packsOnly` leaves out the cards above the packs. `balanceShown` leaves
 * out the balance, because that is shown already.
 */
const CoinsSkeleton = ({ packsOnly, balanceShown }: { packsOnly: boolean; balanceShown: boolean }) => (
  <SkeletonWhen when>
    <View style={styles.head}>
      {!packsOnly && !balanceShown && <Bone h={BALANCE_HEIGHT} r={appRadius.card} />}
      {!packsOnly && <Bone h={ATTENDANCE_HEIGHT} r={appRadius.card} />}
      <PackRowsSkeleton />
    </View>
  </SkeletonWhen>
)

const styles = StyleSheet.create({
  wait: { flex: 1, justifyContent: 'center' },
  head: { gap: theme.space[20] },
  page: {
    ...appColumn,
    gap: theme.space[20],
    padding: web.gutter,
  },
})
