import { useState } from 'react'
import type { Load } from '@/client/useLoad'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CardButton, StateCard } from './StateCard'

interface BalanceUnreadProps {
  wallet: Pick<Load<unknown>, 'error' | 'loading' | 'reload'>
  /** The coins that are known to have come. */
  added: number | null
  /** Of what stands here once the balance is known. */
  height: number
  testID: string
}

/**
 * Stands in place of whatever a balance decides, from the moment that coins have moved until they have been counted.
 * The reading goes on by itself.
 */
export function BalanceUnread({ wallet, added, height, testID }: BalanceUnreadProps) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  /** Each further attempt would otherwise take the card away for a moment. */
  const [failed, setFailed] = useState(false)
  if (wallet.error && !failed) setFailed(true)
  if (!failed) {
    return (
      <SkeletonWhen when testID={`${testID}-loading`}>
        <Bone h={height} r={appRadius.card} />
      </SkeletonWhen>
    )
  }
  return (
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
  )
}
