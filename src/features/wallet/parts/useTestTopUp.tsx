import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { Notice } from '@/design/kit/Notice'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { LiveText } from '@/design/pieces/LiveText'
import { theme } from '@/design/theme'
import { CoinPackList } from '../CoinPackList'
import { RentalDisclosure } from '../RentalDisclosure'
import { stickyActionText } from '../stickyActionText'
import type { CoinPackPurchase } from '../useCoinPackPurchase'
import type { BadgedPackIds } from './OrdinaryPackList'

interface TestTopUpInput extends BadgedPackIds {
  /** True when the service accepts test payments, which move no money. */
  enabled: boolean
  sale: CoinPackPurchase
}

/**
 * Returns what the coins page shows when coins are bought with test payments: `body` is the list of coin
 * packs.
 */
export function useTestTopUp({ enabled, sale, recommendedPackId, minimumPackId }: TestTopUpInput) {
  const { locale } = useVorda()
  const { error } = sale
  if (!enabled) return { body: null }
  const body = (
    <View testID="test-topup" style={styles.body}>
      <KSectionHead title={message(locale, 'coins.topUp')} sub={message(locale, 'coins.testPayment')} />
      <CoinPackList
        starter={sale.starter}
        statusTestID="test-starter-status"
        packs={sale.packs}
        testIDPrefix="topup-"
        price={sale.priceOf}
        disabled={sale.disabled}
        busyId={sale.busyId}
        recommendedPackId={recommendedPackId}
        minimumPackId={minimumPackId}
        onPick={sale.pick}
      />
      {error && (
        <ScrollIntoView>
          <LiveText testID="test-topup-error" style={stickyActionText.alert}>
            {error}
          </LiveText>
        </ScrollIntoView>
      )}
      <Notice standing>{message(locale, 'commerce.refundBeforeUse')}</Notice>
      <RentalDisclosure offer={null} />
    </View>
  )
  return { body }
}

const styles = StyleSheet.create({ body: { gap: theme.space[14] } })
