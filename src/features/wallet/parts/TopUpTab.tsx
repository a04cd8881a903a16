import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { BalanceUnavailable } from '../BalanceUnavailable'
import { ActionRow, RentalConfirmToggle } from '../RentalConfirmToggle'
import { RentalDisclosure } from '../RentalDisclosure'
import { useStoreTopUp } from './useStoreTopUp'
import { useTestTopUp } from './useTestTopUp'
import type { CoinsPage } from './useCoinsPage'

/** The tab that sells coin packs on the coins page. */
export function TopUpTab({
  page: { wallet, packs, balanceStatus, addedCoins, badges, sale },
}: {
  page: CoinsPage
}) {
  const payments = useVorda().config?.payments
  const storeTopUp = useStoreTopUp({
    ...badges,
    enabled: payments === 'STORE',
    sale,
    onRefresh: () => void packs.reload(),
    info: <RentalDisclosure folded offer={null} />,
  })
  const testTopUp = useTestTopUp({ ...badges, enabled: sale.forTest, sale })
  const { restore, notice } = storeTopUp
  return (
    <>
      <BalanceUnavailable
        testID="coins-balance-unread"
        wallet={wallet}
        failed={balanceStatus.failed}
        addedCoins={addedCoins}
      >
        {storeTopUp.body ?? testTopUp.body}
      </BalanceUnavailable>
      <View>
        <RentalConfirmToggle rowBelow={restore !== null} />
        {restore && <ActionRow testID="store-topup-restore" {...restore} />}
      </View>
      {notice}
    </>
  )
}
