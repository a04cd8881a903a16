import { router } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinTopUp } from '@/contract/commerce'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KStatusMark, statusMarkIcon } from '@/design/kit/KStatusMark'
import { KTextButton } from '@/design/kit/KTextButton'
import { goTo } from '@/design/navigation/goTo'
import { useAnnounce } from '@/design/pieces/LiveText'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import { CenterStatus } from '@/features/rentals/CenterStatus'
import { useScreenReader } from '@/platform/screenReader'
import { coinsAddedLabel, topUpStatusLabel } from '@/rules/wallet/coinLabels'
import { starterBonusLine } from '@/rules/wallet/starterPacks'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CoinAmount } from './CoinAmount'
import { CardButton } from './StateCard'

/** How long the sheet stays open when it offers no next step. */
export const CREDITED_BRIEF_MS = 1200

interface CoinsCreditedSheetProps {
  /**
   * True while a payment is being checked. A waiting message is then shown until `order` is set. Closing this
   * message goes back to the previous page.
   */
  checking?: boolean
  /** Null closes the sheet. */
  order: CoinTopUp | null
  /** The new balance; null while it loads. */
  balance: number | null
  onDone: () => void
  /** The button that returns to what the coins were bought for, such as an episode. */
  action: { label: string; onPress: () => void } | null
  /** True until it is known whether there will be an `action`. */
  undecided?: boolean
  storeName: string
}

const goBack = () => (router.canGoBack() ? router.back() : router.replace('/'))

/** Reports how a top-up ended. A success without `action` closes by itself, unless a screen reader is on. */
export function CoinsCreditedSheet({
  checking = false,
  order,
  balance,
  onDone,
  action,
  undecided = false,
  storeName,
}: CoinsCreditedSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const readAloud = useScreenReader()
  // While waiting, only `overlay` is shown. Closing it goes back to the previous page.
  const isWaiting = checking && order === null
  const isBrief = order?.status === 'PAID' && !action && !readAloud
  // Id of the order whose sheet closes by itself. Null while an `action` may still appear.
  const closingOrderId = isBrief && !undecided ? order.id : null
  const finish = useEffectEvent(onDone)
  useEffect(() => {
    if (closingOrderId === null) return
    const timer = setTimeout(() => finish(), CREDITED_BRIEF_MS)
    return () => clearTimeout(timer)
  }, [closingOrderId])

  return (
    <BottomSheet
      testID="store-topup-receipt"
      visible={order !== null}
      unprompted
      onClose={isWaiting ? goBack : onDone}
      closeLabel={message(locale, 'common.close')}
      overlay={
        isWaiting && (
          <CenterStatus
            kind="wait"
            testID="coins-checking"
            title={message(locale, 'purchaseStatus.checking')}
          />
        )
      }
      style={[styles.sheet, { paddingBottom: bottom + 20 }]}
    >
      {order && (
        <TopUpResult
          key={order.id}
          order={order}
          balance={balance}
          storeName={storeName}
          isBrief={isBrief}
          isClosing={closingOrderId !== null}
          action={action}
          onDone={onDone}
        />
      )}
    </BottomSheet>
  )
}

interface TopUpResultProps extends Omit<CoinsCreditedSheetProps, 'order' | 'undecided'> {
  order: CoinTopUp
  isBrief: boolean
  /** True when the sheet is about to close by itself. */
  isClosing: boolean
}

function TopUpResult({ order, balance, storeName, isBrief, isClosing, action, onDone }: TopUpResultProps) {
  const { t, locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const paid = order.status === 'PAID'
  const tone = paid ? 'brand' : 'neutral'
  const title = paid ? coinsAddedLabel(order.coins, locale) : say('notAdded')
  const paidText = order.isTest ? say('testPaid') : say('storeConfirmed', { store: storeName })
  const body = paid ? paidText : `${topUpStatusLabel(order.status, locale)} · ${say('contactIfCharged')}`
  // `DialogTitle` takes the screen reader's focus, which only makes sense in a sheet that stays open.
  const Title = isBrief ? Text : DialogTitle
  useAnnounce(isClosing ? title : '')

  function openReceipt() {
    onDone()
    goTo(`/top-ups/${encodeURIComponent(order.id)}`)
  }

  return (
    <>
      <View style={styles.head}>
        <KStatusMark tone={tone}>
          <Icon name={paid ? 'check' : 'info'} {...statusMarkIcon(tone)} />
        </KStatusMark>
        <Title accessibilityRole="header" style={styles.title}>
          {title}
        </Title>
        <Text style={styles.body}>{body}</Text>
      </View>
      {paid && (
        <SummaryCard>
          <SummaryRow
            label={message(locale, 'topUpReceipt.topUp')}
            value={`+${formatNumber(order.coins, locale)}`}
            tone="strong"
          />
          {!!order.bonusCoins && (
            <Text testID="store-topup-receipt-bonus" style={styles.bonus}>
              {starterBonusLine(t, locale, order.bonusCoins, order.offer ?? null)}
            </Text>
          )}
          {balance !== null && (
            <>
              <SummaryDivider />
              <SummaryRow
                label={message(locale, 'coinStates.yourCoins')}
                value={
                  <CoinAmount value={formatNumber(balance, locale)} size={16} textStyle={appText.titleSm} />
                }
              />
            </>
          )}
        </SummaryCard>
      )}
      {!isBrief && (
        <View style={styles.actions}>
          {action && (
            <CardButton primary testID="store-topup-continue" onPress={action.onPress}>
              {action.label}
            </CardButton>
          )}
          <CardButton primary={!action} testID="store-topup-done" onPress={onDone}>
            {message(locale, 'common.done')}
          </CardButton>
          <KTextButton
            underline
            testID="store-topup-view-receipt"
            onPress={openReceipt}
            layout={styles.receipt}
          >
            {message(locale, 'thanks.receipt')}
          </KTextButton>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  sheet: { gap: theme.space[20], paddingHorizontal: web.gutter },
  head: { alignItems: 'center', gap: theme.space[8] },
  title: { ...appText.headline, color: web.text1, textAlign: 'center' },
  body: { ...appText.body, color: web.text2, textAlign: 'center' },
  bonus: { ...appText.captionBold, color: web.brandText },
  actions: { gap: theme.space[10] },
  receipt: { alignSelf: 'center', paddingVertical: theme.space[8] },
})
