import { useState } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPurchase, CoinWallet } from '@/contract/commerce'
import { dateOf, formatNumber, noBreakWithinParts } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { KCard } from '@/design/kit/KCard'
import { KTextButton } from '@/design/kit/KTextButton'
import { goTo } from '@/design/navigation/goTo'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { indexRange } from '@/design/skeleton/indexRange'
import { theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import { DAY_PLURAL_FORMS } from '@/rules/rentals/rentalTexts'
import { activeRentals, rentalReferenceTime, timeLeft } from '@/rules/wallet/activeRentals'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CoinAmount } from '../CoinAmount'

interface BalanceCardProps {
  /** Null while the balance loads or reloads. */
  wallet: CoinWallet | null
  /** Null until loaded. */
  purchases: readonly CoinPurchase[] | null
  timeZone: string | undefined
}

/** Returns the free coins that expire first. */
function soonestLot({ rewardLots = [] }: CoinWallet) {
  const expiringLots = rewardLots.filter(({ coins, expiresAt }) => coins > 0 && dateOf(expiresAt))
  return expiringLots.sort((a, b) => Date.parse(a.expiresAt) - Date.parse(b.expiresAt))[0]
}

export function BalanceCard({ wallet, purchases, timeZone }: BalanceCardProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const now = rentalReferenceTime(purchases ?? [], new Date(useNow()))
  const freeCoins = wallet?.rewardBalance ?? 0
  const expiringLot = wallet && freeCoins > 0 ? soonestLot(wallet) : undefined
  // Number of lines about free coins. Kept while the balance reloads, so that the skeleton has the same
  // height.
  const [lines, setLines] = useState(2)
  const shownLines = freeCoins > 0 ? (expiringLot ? 2 : 1) : 0
  if (wallet && lines !== shownLines) setLines(shownLines)
  return (
    <KCard outline testID="coin-balance">
      <View style={styles.card}>
        <View style={styles.row}>
          <Text accessibilityRole="header" style={styles.caption}>
            {message(locale, 'coinStates.yourCoins')}
          </Text>
          {wallet?.frozen && <KBadge tone="wait">{say('paused')}</KBadge>}
        </View>
        {wallet ? (
          <View accessible accessibilityLabel={coinsLabel(wallet.balance, locale)}>
            <CoinAmount value={formatNumber(wallet.balance, locale)} size={20} textStyle={appText.display} />
          </View>
        ) : (
          <View style={styles.unread}>
            <SkeletonWhen when>
              <Bone w={88} h={28} />
            </SkeletonWhen>
          </View>
        )}
        <PagePart
          ready={wallet !== null}
          skeleton={lines > 0 && <LinesSkeleton count={lines} />}
          style={styles.card}
        >
          {freeCoins > 0 && (
            <>
              <SummaryDivider />
              <Text testID="coin-reward-balance" style={styles.detail}>
                {message(locale, 'commerce.freeCoins', { coins: freeCoins })}
              </Text>
              {expiringLot && (
                <Text testID="coin-reward-soonest-expiry" style={styles.detail}>
                  {noBreakWithinParts(
                    say('nextExpiry', { date: rewardExpiryLabel(expiringLot.expiresAt, locale, timeZone) }),
                  )}
                </Text>
              )}
            </>
          )}
        </PagePart>
        <PagePart ready={purchases !== null} skeleton={<LinesSkeleton count={1} />} style={styles.card}>
          {purchases && activeRentals(purchases, now).count > 0 && (
            <Rentals purchases={purchases} now={now} />
          )}
        </PagePart>
      </View>
    </KCard>
  )
}

function LinesSkeleton({ count }: { count: number }) {
  const lineHeight = appText.label.lineHeight * useWindowDimensions().fontScale
  return (
    <SkeletonWhen when>
      <View style={styles.card}>
        <SummaryDivider />
        {indexRange(count).map(index => (
          // With its margins of 3 points, the bone is as high as a line of text.
          <Bone key={index} w="60%" h={lineHeight - 6} style={styles.toCome} />
        ))}
      </View>
    </SkeletonWhen>
  )
}

function Rentals({ purchases, now }: { purchases: readonly CoinPurchase[]; now: Date }) {
  const { locale, count: formatCount } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { count, soonest } = activeRentals(purchases, now)

  function formatTimeTo(end: Date) {
    const { unit, value } = timeLeft(end, now)
    return unit === 'days' ? formatCount(value, DAY_PLURAL_FORMS) : say(unit, { n: value })
  }
  return (
    <>
      <SummaryDivider />
      <View testID="coin-rentals" style={styles.row}>
        <Text style={[styles.detail, styles.fill]}>
          {soonest ? say('rentedUntil', { count, time: formatTimeTo(soonest) }) : say('rented', { count })}
        </Text>
        <KTextButton underline testID="coin-rentals-view" onPress={() => goTo('/library')}>
          {message(locale, 'coins.viewRentals')}
        </KTextButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  /**
   * The box around the skeleton of the balance. As high as the balance, so that nothing moves when it has
   * loaded.
   */
  unread: { height: appText.display.lineHeight, justifyContent: 'center' },
  card: { gap: theme.space[10] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space[12] },
  toCome: { marginVertical: 3 },
  caption: { ...appText.label, color: web.text2 },
  detail: { ...appText.label, color: web.text2 },
  fill: { flex: 1 },
})
