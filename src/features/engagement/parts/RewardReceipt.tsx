import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AppLoginRewardStatus } from '@/contract/pushAndRewards'
import { formatNumber } from '@/copy/format'
import { localeTag } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { KTextButton } from '@/design/kit/KTextButton'
import { goTo } from '@/design/navigation/goTo'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import { REWARD_TEXTS } from '@/rules/engagement/rewardTexts'
import { tryOr } from '@/rules/tryOr'
import { RewardButton } from './RewardButton'

const MAX_TIMEOUT_MS = 2 ** 31 - 1

/** Returns whether `expiresAt` has passed, and renders again when it does. */
function useExpired(expiresAt: string | null): boolean {
  const [now, setNow] = useState(Date.now)
  const end = expiresAt ? Date.parse(expiresAt) : NaN
  useEffect(() => {
    // Not `end <= now`, because `end` may be NaN.
    if (!(end > now)) return
    const remainingMs = Math.max(0, end - Date.now())
    const timer = setTimeout(() => setNow(Date.now()), Math.min(remainingMs, MAX_TIMEOUT_MS))
    return () => clearTimeout(timer)
  }, [end, now])
  return end <= now
}

/** `Intl` throws for an unknown time zone and for an invalid date. */
const canFormatDate = (until: string, timeZone: string, locale: UiLocale) =>
  tryOr(() => new Intl.DateTimeFormat(localeTag(locale), { timeZone }).format(new Date(until)), '') !== ''

interface RewardReceiptProps {
  status: AppLoginRewardStatus
  checking: boolean
  refreshFailed: boolean
  onRetry: () => void
}

/** Shows how many coins of the reward for the first sign-in are left. */
export function RewardReceipt({ status, checking, refreshFailed, onRetry }: RewardReceiptProps) {
  const { locale } = useVorda()
  const say = useWords(REWARD_TEXTS)
  const wallet = useWallet()
  const { expiresAt } = status
  const isExpired = useExpired(expiresAt)
  const remainingCoins = isExpired ? 0 : status.remainingCoins
  const zone = wallet.data?.rewardTimeZone

  function formatExpiry(until: string) {
    if (zone && canFormatDate(until, zone, locale)) {
      return `${rewardExpiryLabel(until, locale, zone)} · ${say('accountZone')}`
    }
    return wallet.loading ? say('checkingExpiry') : message(locale, 'appReward.expiryInMyCoins')
  }
  return (
    <KCard outline testID="app-reward-card">
      <View style={styles.card}>
        <View style={styles.head}>
          <Text accessibilityRole="header" testID="app-reward-status" style={styles.title}>
            {message(locale, 'appReward.title')}
          </Text>
          <Text style={styles.note}>{say('received')}</Text>
        </View>
        <View>
          <Text style={styles.note}>{say('remaining')}</Text>
          <Text testID="app-reward-remaining" style={styles.amount}>
            {formatNumber(remainingCoins, locale)}
          </Text>
        </View>
        {checking && (
          <Text testID="app-reward-refreshing" style={styles.note}>
            {say('updating')}
          </Text>
        )}
        {refreshFailed && (
          <>
            <LiveText testID="app-reward-refresh-error" style={styles.note}>
              {say('updateFailed')}
            </LiveText>
            <KTextButton underline testID="app-reward-refresh-retry" onPress={onRetry}>
              {message(locale, 'rentalSheet.checkAgain')}
            </KTextButton>
          </>
        )}
        {expiresAt && (
          <Text testID="app-reward-expiry" style={styles.note}>
            {formatExpiry(expiresAt)}
          </Text>
        )}
        {remainingCoins === 0 && (
          <Text testID="app-reward-used" style={styles.note}>
            {say(isExpired ? 'expired' : 'used')}
          </Text>
        )}
        <RewardButton testID="app-reward-coins" label={say('viewBalance')} onPress={() => goTo('/coins')} />
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  card: { gap: theme.space[14] },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: theme.space[8] },
  title: { ...appText.headline, flexGrow: 1, maxWidth: '100%', color: web.text1 },
  note: { ...appText.label, color: web.text2 },
  amount: { ...appText.display, color: web.text1 },
})
