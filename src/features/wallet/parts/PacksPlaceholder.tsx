import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { PackRowsSkeleton } from '@/design/skeleton/PackRowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { billingActionLabel } from '@/rules/wallet/billingGuidance'
import { coinsPausedNotice } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { openSupport } from '../openSupport'
import { CardButton, StateCard } from '../StateCard'
import type { CoinsPage } from './useCoinsPage'

/** Replaces the packs when none are on sale. Explains why, and offers what the viewer can do. */
export function PacksPlaceholder({ page: { view, wallet, packs, reload } }: { page: CoinsPage }) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const retry = useAction()
  switch (view) {
    case 'ready':
      return null
    case 'loading':
      return (
        <SkeletonWhen when>
          <PackRowsSkeleton />
        </SkeletonWhen>
      )
    case 'error':
      return (
        <StateCard
          announce
          testID="coins-load-error"
          // If both have loaded, the service's settings are missing.
          title={wallet.data && packs.data ? message(locale, 'loadState.couldNotLoad') : say('notLoaded')}
          body={say('checkConnection')}
        >
          <CardButton
            testID="coins-retry"
            busy={retry.busy || wallet.loading || packs.loading}
            onPress={() => void retry.run(reload)}
          >
            {message(locale, 'common.retry')}
          </CardButton>
        </StateCard>
      )
    case 'paused':
      return (
        <StateCard testID="coins-paused" title={say('pausedTitle')} body={coinsPausedNotice(locale)}>
          <CardButton
            testID="coins-paused-support"
            onPress={() =>
              openSupport({
                category: 'REFUND',
                orderId: null,
                from: 'coins',
                subject: say('pausedSubject'),
                summary: [say('pausedFact')],
              })
            }
          >
            {billingActionLabel('support', locale)}
          </CardButton>
        </StateCard>
      )
    case 'closed':
      return <StateCard testID="coins-closed" title={say('closedTitle')} body={say('closedBody')} />
  }
}
