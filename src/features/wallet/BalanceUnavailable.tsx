import type { ReactNode } from 'react'
import type { Load } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CardButton, StateCard } from './StateCard'

interface BalanceUnavailableProps {
  wallet: Pick<Load<unknown>, 'loading' | 'reload'>
  /** Coins have moved since it was last read, and could not be counted. */
  failed: boolean
  /** The coins that are known to have come. */
  added: number | null
  testID: string
  /** What the balance decides, with whatever stands in for it during a short wait. */
  children: ReactNode
}

/**
 * Takes the place of what a balance decides where coins have moved and could not be counted since: from an old one
 * nothing is sold. The reading goes on by itself.
 */
export function BalanceUnavailable({ wallet, failed, added, testID, children }: BalanceUnavailableProps) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  if (!failed) return children
  return (
    <ScrollIntoView>
      <StateCard
        announce
        testID={testID}
        title={added === null ? message(locale, 'coins.balanceUnavailable') : coinsAddedLabel(added, locale)}
        body={text('balanceUnread')}
      >
        <CardButton testID={`${testID}-retry`} busy={wallet.loading} onPress={() => void wallet.reload()}>
          {message(locale, 'common.retry')}
        </CardButton>
      </StateCard>
    </ScrollIntoView>
  )
}
