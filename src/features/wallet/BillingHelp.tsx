import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { delay } from '@/rules/runLater'
import { answerWithin } from '@/rules/answerWithin'
import { billingActionLabel, billingGuidance, billingSupportSummary } from '@/rules/wallet/billingGuidance'
import type { BillingDiagnostic } from '@/rules/wallet/createBillingEvent'
import { storeName } from '@/rules/wallet/storePurchase'
import type { SupportOrigin } from '@/rules/wallet/supportPrefill'
import { openSupport } from './openSupport'
import { CardButton, CardLink, StateCard } from './StateCard'
import type { StorePurchaseContext } from './StoreProvider'

/**
 * After this time the button can be pressed again, even if the store has not responded to the first press.
 */
const MAX_BUSY_MS = 15_000

/**
 * Minimum time that the button shows as busy. Otherwise a quick check that changes nothing would go
 * unnoticed.
 */
const MIN_BUSY_MS = 700

interface BillingHelpProps {
  store: StorePurchaseContext | null
  /** The problem to explain. */
  snapshot: BillingDiagnostic | null
  from: Extract<SupportOrigin, 'coins' | 'watch'>
  /** Reloads what a purchase needs, such as prices and the store account. */
  onReload: () => unknown
  testID?: string
  /** True when this card replaces the coin packs because the store is not ready. */
  preparing?: boolean
  /** Called before the support page opens, for example to close the sheet that shows this card. */
  leave?: () => void
}

/** Explains a problem with a top-up, and offers what to do about it. */
export function BillingHelp({
  store,
  snapshot,
  from,
  onReload,
  testID = 'billing-help',
  preparing = false,
  leave,
}: BillingHelpProps) {
  const { locale } = useVorda()
  const { busy, run } = useAction()

  const latestPurchaseRequested = store?.purchaseRequested === true
  const problemGuidance = billingGuidance(
    snapshot,
    locale,
    storeName(store?.platform),
    latestPurchaseRequested,
  )
  const guidance =
    problemGuidance ??
    (preparing
      ? {
          title: message(locale, 'billingHelp.couldNotPrepareYourTop'),
          body: message(locale, 'billingHelp.reloadToCheckAgainOr'),
          action: 'reload' as const,
        }
      : null)
  if (!guidance) return null
  const { title, body, action } = guidance

  const askSupport = () =>
    openSupport(
      {
        category: 'PURCHASE',
        orderId: null,
        from,
        subject: message(locale, 'billingHelp.pleaseCheckMyTopUp'),
        summary: billingSupportSummary(snapshot),
      },
      leave,
    )

  function press() {
    if (action === 'support') {
      if (!busy) askSupport()
      return
    }
    // The button is busy long enough to be noticed, but not forever if the store doesn't respond.
    void run(() => {
      const done = Promise.all([runAction(action, store, onReload), delay(MIN_BUSY_MS)])
      return answerWithin(done, MAX_BUSY_MS, new Error('The store takes too long.'))
    })
  }

  const { stage = null, purchaseRequested = false } = snapshot ?? {}
  const isAboutPayment = stage === 'verify' || purchaseRequested
  const mayReload = preparing && action === 'support' && isAboutPayment
  return (
    <StateCard testID={testID} title={title} body={body} announce>
      <CardButton primary testID={`${testID}-primary`} busy={busy} onPress={press}>
        {busy ? message(locale, 'billingHelp.checking') : billingActionLabel(action, locale)}
      </CardButton>
      {mayReload && (
        <CardLink testID={`${testID}-reload`} onPress={() => void onReload()}>
          {billingActionLabel('reload', locale)}
        </CardLink>
      )}
      {action !== 'support' && (
        <CardLink testID={`${testID}-support`} onPress={askSupport}>
          {billingActionLabel('support', locale)}
        </CardLink>
      )}
      {!preparing && (
        <CardButton testID={`${testID}-close`} onPress={() => store?.dismissDiagnostic()}>
          {message(locale, 'appNudge.close')}
        </CardButton>
      )}
    </StateCard>
  )
}

async function runAction(
  action: 'reconnect' | 'reload' | 'check',
  store: StorePurchaseContext | null,
  onReload: () => unknown,
) {
  try {
    if (action === 'reconnect' || (store && !store.connected)) await store?.reconnect()
    if (action === 'check') await store?.restore()
    await onReload()
  } catch {
    // The error is ignored, because the page still shows a card about the problem.
  }
}
