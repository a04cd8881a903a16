import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { discardCachedData } from '@/client/load/discardCachedData'
import { loadClient } from '@/client/load/loadClient'
import { urlOf } from '@/client/load/loadKey'
import { replaceCachedData } from '@/client/load/replaceCachedData'

interface Refund {
  id: string
  payments: 'TEST' | 'SIMULATED'
  viewerId: string | undefined
}

export async function refundTestTopUp({ id, payments, viewerId }: Refund) {
  const ask = askAs(viewerId)
  const path = `/api/beta/top-ups/${encodeURIComponent(id)}` as const
  const ifLost = async () => {
    const topUp = await ask<'topUp'>(path)
    return topUp.status === 'REFUNDED' ? topUp : null
  }
  const refundedTopUp = await (
    payments === 'TEST'
      ? ask<'refundTopUpTest'>(`${path}/refund-test`, { body: {}, ifLost })
      : ask<'simulateTopUp'>(`${path}/simulate`, { body: { outcome: 'REFUNDED' }, ifLost })
  ).catch((failure: unknown) => {
    // The refund may have succeeded, so the cached receipt is no longer valid.
    if (isUnanswered(failure)) discardCachedData(loadClient, ({ queryKey }) => urlOf(queryKey) === path)
    throw failure
  })
  // Updates the cache, otherwise the receipt would offer the refund again if reloading it fails.
  replaceCachedData<'topUp'>(path, refundedTopUp)
}
