import { useEffect, useEffectEvent } from 'react'
import { useVorda } from '@/client/useVorda'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { useToast } from '@/design/toast/useToast'
import { billingGuidance } from '@/rules/wallet/billingGuidance'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { storeName } from '@/rules/wallet/storePurchase'
import { useStore } from './StoreProvider'

/**
 * One entry for each visible page or sheet that shows added coins itself. While there are any entries,
 * `CoinToasts` shows nothing.
 */
const suppressors = new Set<object>()

/** Call in a page or sheet that shows added coins itself. Prevents toasts about them while it is in front. */
export function useSuppressCoinToasts() {
  const inFront = usePageInFront()
  useEffect(() => {
    if (!inFront) return
    const suppressor = {}
    suppressors.add(suppressor)
    return () => void suppressors.delete(suppressor)
  }, [inFront])
}

/** Shows a toast with the result of a coin purchase when the viewer has left the page that sold the coins. */
export function CoinToasts() {
  const { locale } = useVorda()
  const toast = useToast()
  const store = useStore()
  const showCredited = useEffectEvent((coins: number) => {
    // The page in front shows the result itself.
    if (suppressors.size > 0) return
    toast(coinsAddedLabel(coins, locale))
    store?.clearOrder() // otherwise the coins page would report the purchase again
  })
  const subscribe = store?.onCredited
  useEffect(() => subscribe?.(({ coins }) => showCredited(coins)), [subscribe])

  const showFailure = useEffectEvent(() => {
    if (suppressors.size > 0 || !store) return
    const { diagnostic, platform, purchaseRequested, error } = store
    const guidance = billingGuidance(diagnostic, locale, storeName(platform), purchaseRequested)
    const text = guidance?.title ?? error
    if (text) toast(text)
  })
  const failedOrderId = store?.failedOrderId
  useEffect(() => {
    if (failedOrderId) showFailure()
  }, [failedOrderId])
  return null
}
