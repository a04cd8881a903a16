import { View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useRead } from '@/client/useRead'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinTopUp } from '@/contract/commerce'
import { formatDate, formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Copy } from '@/design/pieces/Copy'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { useAction, type UseActionResult } from '@/design/pieces/useAction'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { Screen } from '@/design/screen/Screen'
import { Bone } from '@/design/skeleton/Bone'
import { LiveText } from '@/design/pieces/LiveText'
import { theme } from '@/design/theme'
import { links } from '@/platform/links'
import { topUpStatusLabel } from '@/rules/wallet/coinLabels'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { STORE_PLATFORM, storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CoinAmount } from '../CoinAmount'
import { openSupport } from '../openSupport'
import { refundTestTopUp } from '../parts/refundTestTopUp'
import { CardButton, StateCard } from '../StateCard'
import { stickyActionText } from '../stickyActionText'

const ORDER_HISTORY = 'https://play.google.com/store/account/orderhistory'

/** The receipt of bought coins. Test payments can be refunded here. */
export function TopUpReceiptScreen({ id }: { id: string }) {
  const { viewer, ready } = useVorda()
  const say = useWords(WALLET_TEXTS)
  return (
    <Screen testID="top-up-receipt-screen">
      {!publicConfig.features.commerce ? (
        <Copy>{say('noCoinSales')}</Copy>
      ) : ready && viewer ? (
        <Receipt key={viewer.id} id={id} />
      ) : (
        <Session />
      )}
    </Screen>
  )
}

function Receipt({ id }: { id: string }) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const read = useRead<'topUp'>(`/api/beta/top-ups/${encodeURIComponent(id)}`)
  // Kept here, because `ReceiptDetails` unmounts if the receipt has to load again after a refund.
  const refund = useAction()
  if (read.data) return <ReceiptDetails topUp={read.data} refund={refund} />
  if (!read.error) {
    return (
      <View style={{ gap: theme.space[20] }}>
        <Bone w={120} h={28} />
        <Bone h={220} r={12} />
      </View>
    )
  }
  if (read.status === 404) {
    return (
      <StateCard announce testID="top-up-receipt-error" title={say('receiptNotLoaded')} body={read.error} />
    )
  }
  return (
    <StateCard
      announce
      testID="top-up-receipt-error"
      title={say('receiptNotLoaded')}
      body={say('checkConnection')}
    >
      <CardButton testID="top-up-receipt-retry" busy={read.loading} onPress={() => void read.reload()}>
        {message(locale, 'common.retry')}
      </CardButton>
    </StateCard>
  )
}

function ReceiptDetails({ topUp, refund }: { topUp: CoinTopUp; refund: UseActionResult }) {
  const { viewer, config, locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { id, coins, charged, status, isTest, createdAt, checkoutId } = topUp
  const payments = config?.payments
  const store = storeName(STORE_PLATFORM)
  const paidWith = isTest ? message(locale, 'coins.testPayment') : store
  const date = formatDate(createdAt, locale, { dateStyle: 'medium', timeStyle: 'short' })
  const orderNumber = checkoutId || id
  const refundable = isTest && status === 'PAID' && (payments === 'TEST' || payments === 'SIMULATED')

  const askSupport = () =>
    openSupport({
      category: 'PURCHASE',
      orderId: orderNumber,
      from: 'receipt',
      subject: say('aboutTopUp'),
      summary: [
        charged
          ? `${coinsLabel(coins, locale)} · ${formatMoney(charged, locale)}`
          : coinsLabel(coins, locale),
        `${date} · ${paidWith}`,
        topUpStatusLabel(status, locale),
      ],
    })

  return (
    <>
      <Title>{say('receipt')}</Title>
      {isTest && (
        <Copy muted>
          {message(locale, 'ownership.simulatedTransactionNoChargeCashValueOrCreatorPayout14')}
        </Copy>
      )}
      <SummaryCard>
        <SummaryRow
          label={message(locale, 'topUpReceipt.topUp')}
          value={<CoinAmount value={formatNumber(coins, locale)} size={16} textStyle={appText.titleSm} />}
        />
        {charged && (
          <SummaryRow label={message(locale, 'topUpReceipt.charged')} value={formatMoney(charged, locale)} />
        )}
        <SummaryRow label={message(locale, 'topUpReceipt.paidWith')} value={paidWith} />
        <SummaryRow label={message(locale, 'topUpReceipt.date')} value={date} />
        <SummaryRow
          label={message(locale, 'adultVerification.status')}
          value={topUpStatusLabel(status, locale)}
          tone={status === 'PAID' ? 'brand' : 'default'}
        />
        <SummaryDivider />
        <SummaryRow label={message(locale, 'topUpReceipt.orderNo')} value={orderNumber} />
      </SummaryCard>
      {!isTest && (
        <>
          <Copy muted>{message(locale, 'topUpReceipt.refundNote', { store })}</Copy>
          <CardButton testID="top-up-store-history" onPress={() => void links.open(ORDER_HISTORY)}>
            {say('storeHistory', { store })}
          </CardButton>
        </>
      )}
      {refundable && (
        <CardButton
          testID="refund-test-topup"
          busy={refund.busy}
          onPress={() => void refund.run(() => refundTestTopUp({ id, payments, viewerId: viewer?.id }))}
        >
          {say('refundTest')}
        </CardButton>
      )}
      {refundable && refund.error && <LiveText style={stickyActionText.alert}>{refund.error}</LiveText>}
      <CardButton testID="top-up-support" onPress={askSupport}>
        {say('askAboutPayment')}
      </CardButton>
    </>
  )
}
