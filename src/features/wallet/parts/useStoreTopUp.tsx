import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatDate, formatNumber } from '@/copy/format'
import { theme } from '@/design/theme'
import { billingSupportSummary } from '@/rules/wallet/billingGuidance'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { BillingHelp } from '../BillingHelp'
import { InfoLine } from '../InfoLine'
import { openSupport } from '../openSupport'
import { CoinPackList } from '../CoinPackList'
import type { CoinPackPurchase } from '../useCoinPackPurchase'
import type { BadgedPackIds } from './OrdinaryPackList'
import { InterruptedPurchasesCard } from './InterruptedPurchasesCard'
import { TopUpResultLine } from './TopUpResultLine'

interface StoreTopUpInput extends BadgedPackIds {
  enabled: boolean
  sale: CoinPackPurchase
  onRefresh?: () => void
  /** Shown below the sentence about refunds. */
  info?: ReactNode
}

/**
 * Returns what the coins page shows when coins are sold through the phone's app store. `body` contains the
 * coin packs, or the problem that prevents their sale. `restore` describes the button that looks for
 * purchases whose coins are missing, and `notice` contains the text about refunds. `preparing` is true while
 * the page waits for the store.
 */
export function useStoreTopUp({
  enabled,
  sale,
  recommendedPackId,
  minimumPackId,
  onRefresh,
  info,
}: StoreTopUpInput) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { store, readiness, guidance, paymentBlock, pressedPack, priceOf } = sale
  const { order = null, verifying = false } = store ?? {}

  function askSupport() {
    const price = pressedPack && priceOf(pressedPack)
    const coins = say('coinPack', { coins: pressedPack ? formatNumber(pressedPack.coins, locale) : '?' })
    const { noticeKind = null, errorCode = null } = store ?? {}
    // The error's code, for support. Having nothing to restore is not an error.
    const code = errorCode ?? (noticeKind === 'nothing_to_restore' ? null : noticeKind)
    const now = formatDate(new Date().toISOString(), locale, { dateStyle: 'medium', timeStyle: 'short' })
    openSupport({
      category: 'PURCHASE',
      orderId: store?.failedOrderId ?? null,
      from: 'coins',
      subject: say('didNotComplete'),
      summary: [
        ...billingSupportSummary(store?.diagnostic ?? null),
        price ? `${coins} · ${price}` : coins,
        `${now} · ${storeName(store?.platform)}`,
        ...(code ? [say('error', { code })] : []),
      ],
    })
  }

  const renderHelp = (
    snapshot: Parameters<typeof BillingHelp>[0]['snapshot'],
    testID: string,
    isStoreNotReady: boolean,
  ) => (
    <BillingHelp
      store={store}
      snapshot={snapshot}
      from="coins"
      onReload={sale.reload}
      testID={testID}
      preparing={isStoreNotReady}
    />
  )
  const bodyOnly = { preparing: false, restore: null, notice: null }
  if (!enabled) return { body: null, ...bodyOnly }
  if (paymentBlock) return { body: renderHelp(paymentBlock, 'store-topup-unavailable', true), ...bodyOnly }
  const unreachable = readiness === 'unreachable'
  if (unreachable || (guidance && !verifying && !order)) {
    return {
      body: renderHelp(store?.diagnostic ?? null, 'store-topup-unreachable', unreachable),
      ...bodyOnly,
    }
  }

  const body = (
    <View testID="store-topup" style={styles.body}>
      <InterruptedPurchasesCard recovery={store?.recovery} from="coins" />
      <CoinPackList
        starter={sale.starter}
        statusTestID="store-starter-status"
        packs={sale.pricedPacks}
        testIDPrefix="store-topup-"
        price={priceOf}
        disabled={sale.disabled}
        busyId={sale.busyId}
        recommendedPackId={recommendedPackId}
        minimumPackId={minimumPackId}
        onPick={sale.pick}
      />
      <TopUpResultLine
        store={store}
        notStartedReason={sale.error}
        onRefresh={onRefresh}
        onSupport={askSupport}
      />
    </View>
  )
  return {
    body,
    preparing: readiness === 'preparing',
    restore: {
      label: say('restore'),
      disabled: !store?.connected || Boolean(store.busy) || verifying,
      onPress: () => void store?.restore(),
    },
    notice: (
      <View style={styles.notice}>
        <InfoLine>{say('refunds', { store: storeName(store?.platform) })}</InfoLine>
        {info}
      </View>
    ),
  }
}

const styles = StyleSheet.create({
  body: { gap: theme.space[14] },
  notice: { gap: theme.space[4] },
})
