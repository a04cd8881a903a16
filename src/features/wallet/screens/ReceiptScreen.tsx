import { StyleSheet, Text } from 'react-native'
import { publicConfig } from '@/client/config'
import { LONG_REQUESTS_TIMEOUT_MS, useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPurchase, Order } from '@/contract/commerce'
import type { ThanksReceipt as Thanks } from '@/contract/thanks'
import { formatDate, noBreakWithinParts } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { LoadState } from '@/design/pieces/LoadState'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { useAction } from '@/design/pieces/useAction'
import { Screen } from '@/design/screen/Screen'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { retryThanksMessage } from '@/features/thanks/retryThanksMessage'
import { ThanksReceipt } from '@/features/thanks/ThanksReceipt'
import { rentalStatus } from '@/rules/rentals/rentalStatus'
import { receiptStatusLabel } from '@/rules/wallet/coinLabels'
import { canRetryThanksMessage } from '@/rules/thanks/thanksReceipt'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CommerceUnavailable } from '../CommerceUnavailable'

interface ReceiptScreenProps {
  id: string
  /** `'legacy'` is an order from before there were coins. It was paid with money. */
  kind?: 'purchase' | 'legacy' | 'thanks'
}

/** Approximate height of a rental's receipt, for the skeleton. */
const RECEIPT_HEIGHT = 212

/** The receipt of rented or bought episodes, or of a Thanks. Bought coins have a `TopUpReceiptScreen`. */
export function ReceiptScreen({ id, kind = 'purchase' }: ReceiptScreenProps) {
  const { viewer, locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const encodedId = encodeURIComponent(id)
  const needs = (receiptKind: typeof kind) => viewer !== null && kind === receiptKind
  const purchase = useRead<'purchaseOrder'>(needs('purchase') ? `/api/beta/purchases/${encodedId}` : null)
  const order = useRead<'order'>(needs('legacy') ? `/api/orders/${encodedId}` : null)
  const thanks = useRead<'thanksReceipt'>(needs('thanks') ? `/api/beta/thanks/${encodedId}` : null)
  const read = { purchase, legacy: order, thanks }[kind]
  const requestsSettled = useRequestsSettled([read], viewer?.id, LONG_REQUESTS_TIMEOUT_MS)
  const retry = useAction()
  const refresh = useAction()
  if (!publicConfig.features.commerce) return <CommerceUnavailable testID="receipt-screen" />

  const retryMessage = () => retryThanksMessage(id, viewer?.id)
  return (
    <Screen testID="receipt-screen">
      <Session>
        <Title>{message(locale, 'ownership.yourReceipt13')}</Title>
        <PagePart
          ready={read.data !== null || !read.loading}
          skeleton={
            <SkeletonWhen when>
              <Bone h={RECEIPT_HEIGHT} r={appRadius.card} />
            </SkeletonWhen>
          }
          style={styles.receipt}
        >
          {read.data?.isTest && (
            <Copy muted>
              {message(locale, 'ownership.simulatedTransactionNoChargeCashValueOrCreatorPayout14')}
            </Copy>
          )}
          {/* Shows no spinner while a receipt that is already visible reloads. */}
          <LoadState state={read} skeleton={read.data ? null : undefined} />
          {read.data && <ReceiptCard receipt={read.data} />}
          {thanks.data && (
            <>
              <Copy>
                {[thanks.data.creatorName, thanks.data.workTitle, thanks.data.episodeTitle].join(' → ')}
              </Copy>
              <ThanksReceipt
                receipt={thanks.data}
                busy={retry.busy}
                onRetry={() => void retry.run(retryMessage)}
              />
            </>
          )}
          {(purchase.data ?? order.data)?.episodeIds.map(episodeId => (
            <LinkButton key={episodeId} href={`/watch/${encodeURIComponent(episodeId)}`}>
              {say('watchEpisode')}
            </LinkButton>
          ))}
          {retry.error && canRetryThanksMessage(thanks.data) && <ErrorText>{retry.error}</ErrorText>}
        </PagePart>
        {requestsSettled && (
          <>
            <Button variant="secondary" busy={refresh.busy} onPress={() => void refresh.run(read.reload)}>
              {say('refreshReceipt')}
            </Button>
            <LinkButton href="/support">{say('needHelp')}</LinkButton>
          </>
        )}
      </Session>
    </Screen>
  )
}

/** The details that every receipt shows. A legacy order was paid with money, so it has no coins. */
function ReceiptCard({ receipt }: { receipt: CoinPurchase | Order | Thanks }) {
  const { locale } = useVorda()
  const { id, workTitle, status, isTest, createdAt } = receipt
  const rental = 'rentalState' in receipt ? receipt : null
  const convertedAt = rental?.originalAccessMode === 'RENTAL' && rental.ownershipConvertedAt
  // The text begins with " · ", which separates it from the status.
  const testLabel = isTest ? message(locale, 'ownership.testTransaction15') : ''
  const receiptNumber = `${message(locale, 'ownership.receiptNo18')} ${id.slice(0, 8).toUpperCase()}`
  return (
    <KCard outline layout={{ gap: theme.space[8] }}>
      <Text accessibilityRole="header" style={[appText.title, { color: web.text1 }]}>
        {workTitle}
      </Text>
      {rental && <Copy>{rentalStatus(rental, locale)}</Copy>}
      {convertedAt && (
        <Copy>
          {message(locale, 'ownership.converted', {
            date: formatDate(convertedAt, locale, { dateStyle: 'medium' }),
          })}
        </Copy>
      )}
      <Copy>{receiptStatusLabel(status, locale) + testLabel}</Copy>
      <Copy>
        {'coins' in receipt
          ? coinsLabel(receipt.coins, locale)
          : message(locale, 'ownership.legacyPurchase17')}
      </Copy>
      <Copy muted>
        {noBreakWithinParts(
          `${receiptNumber} · ${formatDate(createdAt, locale, { dateStyle: 'medium', timeStyle: 'short' })}`,
        )}
      </Copy>
    </KCard>
  )
}

const styles = StyleSheet.create({
  receipt: { gap: theme.space[20] },
})
