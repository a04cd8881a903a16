import type { ReactNode } from 'react'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CardButton, StateCard } from './StateCard'

interface BalanceUnavailableProps {
  wallet: Pick<LoadResult<unknown>, 'loading' | 'reload'>
  /** True when the balance could not be loaded. */
  failed: boolean
  /** Number of coins that were just added, or null. The title of the error then names these coins. */
  addedCoins: number | null
  testID: string
  /** Content that needs the balance, such as the coin packs or their skeleton. */
  children: ReactNode
}

/**
 * Shows an error instead of `children` while the balance can't be loaded, so that nothing is bought with an
 * outdated balance.
 */
export function BalanceUnavailable({
  wallet,
  failed,
  addedCoins,
  testID,
  children,
}: BalanceUnavailableProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  if (!failed) return children
  return (
    <ScrollIntoView>
      <StateCard
        announce
        testID={testID}
        title={
          addedCoins === null
            ? message(locale, 'coins.balanceUnavailable')
            : coinsAddedLabel(addedCoins, locale)
        }
        body={say('balanceUnread')}
      >
        <CardButton testID={`${testID}-retry`} busy={wallet.loading} onPress={() => void wallet.reload()}>
          {message(locale, 'common.retry')}
        </CardButton>
      </StateCard>
    </ScrollIntoView>
  )
}
