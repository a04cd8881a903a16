import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPurchase, CoinWallet } from '@/contract/commerce'
import { dateOf, formatNumber, wholeParts } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { KCard } from '@/design/kit/KCard'
import { KTextButton } from '@/design/kit/KTextButton'
import { goTo } from '@/design/navigation/goTo'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { Bone } from '@/design/skeleton/Bone'
import { theme, web } from '@/design/theme'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import { activeRentals, timeLeft } from '@/rules/wallet/activeRentals'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CoinAmount } from '../CoinAmount'

interface BalanceCardProps {
  /** Null until it has been read. */
  wallet: CoinWallet | null
  /** New coins are there, and the balance is being read. */
  counting: boolean
  purchases: readonly CoinPurchase[]
  timeZone: string
}

/** The free coins that are lost first. */
function soonestLot({ rewardLots = [] }: CoinWallet) {
  const live = rewardLots.filter(({ coins, expiresAt }) => coins > 0 && dateOf(expiresAt))
  return live.sort((a, b) => Date.parse(a.expiresAt) - Date.parse(b.expiresAt))[0]
}

const DAYS = {
  en: ['{n} day', '{n} days'],
  ko: '{n}일',
  ja: '{n}日',
  'zh-Hant': '{n} 天',
  'zh-Hans': '{n} 天',
  pt: ['{n} dia', '{n} dias'],
  es: ['{n} día', '{n} días'],
} as const

export function BalanceCard({ wallet, counting, purchases, timeZone }: BalanceCardProps) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const free = wallet?.rewardBalance ?? 0
  const lot = wallet && free > 0 ? soonestLot(wallet) : undefined
  return (
    <KCard outline testID="coin-balance">
      <View style={styles.card}>
        <View style={styles.row}>
          <Text accessibilityRole="header" style={styles.caption}>
            {message(locale, 'coinStates.yourCoins')}
          </Text>
          {wallet?.frozen && <KBadge tone="wait">{text('paused')}</KBadge>}
        </View>
        {wallet && !counting ? (
          <View accessible accessibilityLabel={coinsLabel(wallet.balance, locale)}>
            <CoinAmount value={formatNumber(wallet.balance, locale)} size={20} textStyle={appText.display} />
          </View>
        ) : (
          <View style={styles.unread}>
            <Bone w={88} h={28} />
          </View>
        )}
        {free > 0 && (
          <>
            <SummaryDivider />
            <Text testID="coin-reward-balance" style={styles.detail}>
              {message(locale, 'commerce.freeCoins', { coins: free })}
            </Text>
            {lot && (
              <Text testID="coin-reward-soonest-expiry" style={styles.detail}>
                {wholeParts(text('nextExpiry', { date: rewardExpiryLabel(lot.expiresAt, locale, timeZone) }))}
              </Text>
            )}
          </>
        )}
        <Rentals purchases={purchases} />
      </View>
    </KCard>
  )
}

function Rentals({ purchases }: Pick<BalanceCardProps, 'purchases'>) {
  const { locale, count: counted } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const [now] = useState(() => new Date())
  const { count, soonest } = activeRentals(purchases, now)
  if (!count) return null

  function timeTo(end: Date) {
    const { unit, value } = timeLeft(end, now)
    return unit === 'days' ? counted(value, DAYS) : text(unit, { n: value })
  }
  return (
    <>
      <SummaryDivider />
      <View testID="coin-rentals" style={styles.row}>
        <Text style={[styles.detail, styles.fill]}>
          {soonest ? text('rentedUntil', { count, time: timeTo(soonest) }) : text('rented', { count })}
        </Text>
        <KTextButton underline testID="coin-rentals-view" onPress={() => goTo('/library')}>
          {message(locale, 'coins.viewRentals')}
        </KTextButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  /** As high as the balance, so that nothing moves when it comes. */
  unread: { height: appText.display.lineHeight, justifyContent: 'center' },
  card: { gap: theme.space[10] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space[12] },
  caption: { ...appText.label, color: web.text2 },
  detail: { ...appText.label, color: web.text2 },
  fill: { flex: 1 },
})
