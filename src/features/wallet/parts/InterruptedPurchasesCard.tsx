import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatNumber } from '@/copy/format'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { billingActionLabel } from '@/rules/wallet/billingGuidance'
import type { RecoverySummary } from '@/rules/wallet/recoverStorePurchases'
import type { SupportOrigin } from '@/rules/wallet/supportPrefill'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { openSupport } from '../openSupport'
import { CardButton, StateCard } from '../StateCard'

interface InterruptedPurchasesCardProps {
  recovery: RecoverySummary | null | undefined
  from: SupportOrigin
}

/** Shows whether the coins of interrupted purchases were added. */
export function InterruptedPurchasesCard({ recovery, from }: InterruptedPurchasesCardProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { credited = [], pending = 0, failed = [] } = recovery ?? {}
  if (!credited.length && !pending && !failed.length) return null

  const coins = credited.reduce((sum, order) => sum + order.coins, 0)
  const formatPurchases = (count: number) => say('purchases', { count })
  return (
    <StateCard testID="store-topup-recovery" title={say('sortedOut')}>
      <View style={{ alignSelf: 'stretch', width: '100%' }}>
        {credited.length > 0 && (
          <SummaryRow
            tone="strong"
            label={say('added')}
            value={`${formatPurchases(credited.length)} · +${formatNumber(coins, locale)}`}
          />
        )}
        {pending > 0 && (
          <SummaryRow tone="strong" label={say('processing')} value={formatPurchases(pending)} />
        )}
        {failed.length > 0 && (
          <SummaryRow tone="brand" label={say('needsAttention')} value={formatPurchases(failed.length)} />
        )}
      </View>
      {failed.length > 0 && (
        <CardButton
          testID="store-topup-recovery-support"
          onPress={() =>
            openSupport({
              category: 'PURCHASE',
              orderId: null,
              from,
              subject: say('earlierNotAdded'),
              summary: failed.map(({ productId, code }) => `${productId} · ${code}`),
            })
          }
        >
          {billingActionLabel('support', locale)}
        </CardButton>
      )}
    </StateCard>
  )
}
