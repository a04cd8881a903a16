import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import { formatDate, formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { billingSupportSummary } from '@/rules/wallet/billingGuidance'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { BillingHelp } from './BillingHelp'
import { checkStarterOffer } from './checkStarterOffer'
import { InfoLine } from './InfoLine'
import { openSupport } from './openSupport'
import { PackChoice } from './PackChoice'
import type { PackBadges } from './PackOptions'
import { RecoveryCard } from './parts/RecoveryCard'
import { TopUpOutcome } from './parts/TopUpOutcome'
import { useStarterOffer } from './useStarterOffer'
import { useStoreReadiness } from './useStoreReadiness'

interface StoreTopUpInput extends PackBadges {
  enabled: boolean
  /** Begins the offer for new buyers as soon as the store is ready. */
  startStarter?: boolean
  packs: readonly CoinPack[]
  /** Waited for before the purchase counts as over. */
  onCredited: (order: CoinTopUp) => unknown
  onRefresh?: () => void
  /** Stands under the line on refunds. */
  info?: ReactNode
}

/** Sells coin packs through the phone's store: what the page shows, and the way to get back lost purchases. */
export function useStoreTopUp({
  enabled,
  startStarter = false,
  packs: allPacks,
  recommendedPackId,
  minimumPackId,
  onCredited,
  onRefresh,
  info,
}: StoreTopUpInput) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const { store, accountToken, readiness, guidance, packs, priceOf, reload } = useStoreReadiness({
    enabled,
    packs: allPacks,
    origin: 'coins',
    onRefresh,
  })
  const { paymentBlock = null, order = null, verifying = false } = store ?? {}
  const ready = readiness === 'ready' && !guidance && !paymentBlock
  const starter = useStarterOffer({ enabled, startFromTopUp: startStarter && ready })
  const [tapped, setTapped] = useState<string | null>(null)
  const [changed, setChanged] = useState<string | null>(null)
  const action = useAction()

  const credited = useEffectEvent((topUp: CoinTopUp) => {
    void starter.refresh()
    return onCredited(topUp)
  })
  const subscribe = enabled ? store?.onCredited : undefined
  useEffect(() => subscribe?.(topUp => credited(topUp)), [subscribe])

  const blocked =
    !store?.connected ||
    !accountToken ||
    Boolean(store.busy || verifying || order || store.processing) ||
    !starter.settled

  const buy = (pack: CoinPack) =>
    action.run(async () => {
      const { storeProductId } = pack
      if (blocked || !storeProductId || !priceOf(pack)) return
      setTapped(pack.id)
      setChanged(null)
      const offer = await checkStarterOffer(starter, packs, pack)
      if (offer === 'stands') await store.buy(pack.id, storeProductId, accountToken, 'coins')
      if (offer === 'changed') setChanged(message(locale, 'starter.changedReview'))
    })

  function askSupport() {
    const pack = packs.find(({ id }) => id === tapped)
    const price = pack && priceOf(pack)
    const coins = text('coinPack', { coins: pack ? formatNumber(pack.coins, locale) : '?' })
    const { noticeKind = null, errorCode = null } = store ?? {}
    const code = errorCode ?? (noticeKind === 'nothing_to_restore' ? null : noticeKind)
    const now = formatDate(new Date().toISOString(), locale, { dateStyle: 'medium', timeStyle: 'short' })
    openSupport({
      category: 'PURCHASE',
      orderId: store?.failedOrderId ?? null,
      from: 'coins',
      subject: text('didNotComplete'),
      summary: [
        ...billingSupportSummary(store?.diagnostic ?? null),
        price ? `${coins} · ${price}` : coins,
        `${now} · ${storeName(store?.platform)}`,
        ...(code ? [text('error', { code })] : []),
      ],
    })
  }

  const help = (
    snapshot: Parameters<typeof BillingHelp>[0]['snapshot'],
    testID: string,
    preparing: boolean,
  ) => (
    <BillingHelp
      store={store}
      snapshot={snapshot}
      from="coins"
      onReload={reload}
      testID={testID}
      preparing={preparing}
    />
  )
  const NOTHING = { preparing: false, restore: null, notice: null }
  if (!enabled) return { body: null, ...NOTHING }
  if (paymentBlock) return { body: help(paymentBlock, 'store-topup-unavailable', true), ...NOTHING }
  const unreachable = readiness === 'unreachable'
  if (unreachable || (guidance && !verifying && !order)) {
    return { body: help(store?.diagnostic ?? null, 'store-topup-unreachable', unreachable), ...NOTHING }
  }

  const body = (
    <View testID="store-topup" style={styles.body}>
      <RecoveryCard recovery={store?.recovery} from="coins" />
      <PackChoice
        starter={starter}
        statusTestID="store-starter-status"
        packs={packs}
        testIDPrefix="store-topup-"
        price={priceOf}
        disabled={blocked}
        busyId={action.busy ? tapped : (store?.busy ?? null)}
        recommendedPackId={recommendedPackId}
        minimumPackId={minimumPackId}
        onPick={pack => void buy(pack)}
      />
      <TopUpOutcome store={store} changed={changed} onRefresh={onRefresh} onSupport={askSupport} />
    </View>
  )
  return {
    body,
    preparing: readiness === 'preparing',
    restore: {
      label: text('restore'),
      disabled: !store?.connected || Boolean(store.busy) || verifying,
      onPress: () => void store?.restore(),
    },
    notice: (
      <View style={styles.notice}>
        <InfoLine>• {text('refunds', { store: storeName(store?.platform) })}</InfoLine>
        {info}
      </View>
    ),
  }
}

const styles = StyleSheet.create({
  body: { gap: theme.space[14] },
  notice: { gap: theme.space[4] },
})
