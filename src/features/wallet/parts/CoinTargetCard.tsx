import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { noBreakWithinParts } from '@/copy/format'
import { joinSentences } from '@/copy/joinSentences'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { LiveText } from '@/design/pieces/LiveText'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { thanksCoins, thanksText } from '@/rules/thanks/thanksText'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CardButton } from '../StateCard'

interface CoinTargetCardProps {
  target: CoinTarget
  /** The coins that can be spent on the target; null while unknown. */
  usable: number | null
  loading: boolean
  /** True when the balance could not be loaded. Stays true during a retry. */
  failed: boolean
  onReload: () => void
  /** Null when there is no page to go back to. */
  onBack: (() => void) | null
}

/** Shows what the viewer needs coins for, and how many are missing. */
export function CoinTargetCard({ target, usable, loading, failed, onReload, onBack }: CoinTargetCardProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { coins, title } = target
  const isForThanks = target.thanksEpisodeId !== undefined
  const isLoadingBalance = usable === null && loading && !failed
  const missing = usable === null ? null : Math.max(0, coins - usable)
  // For other targets, the page shows this error in place of the coin packs.
  const showsBalanceError = missing === null && isForThanks && !isLoadingBalance
  const amount = thanksCoins(coins, locale)

  function formatShortfall() {
    if (missing) return noBreakWithinParts(say('shortfall', { coins, missing }))
    return isForThanks ? thanksText(locale, 'enough', { amount }) : say('enough', { coins })
  }
  return (
    <KCard outline testID="coin-target" layout={styles.box}>
      {title && <Text style={styles.title}>{title}</Text>}
      {isForThanks && (
        <Text testID="coin-target-paid-balance" style={styles.detail}>
          {joinSentences(
            thanksText(locale, 'paidOnly'),
            thanksText(locale, 'balance', { amount: usable === null ? '—' : thanksCoins(usable, locale) }),
          )}
        </Text>
      )}
      {missing === null && !showsBalanceError && (
        <View style={styles.unread}>
          <SkeletonWhen when>
            <Bone w="70%" h={16} />
          </SkeletonWhen>
        </View>
      )}
      {showsBalanceError && (
        <>
          <LiveText testID="coin-target-unknown" style={styles.detail}>
            {thanksText(locale, 'balanceUnavailable')}
          </LiveText>
          <CardButton testID="coin-target-refresh" busy={loading} onPress={onReload}>
            {thanksText(locale, 'retryBalance')}
          </CardButton>
        </>
      )}
      {missing !== null && (
        <Text testID="coin-target-shortfall" style={styles.line}>
          {formatShortfall()}
        </Text>
      )}
      {onBack && (isForThanks || missing === 0) && (
        <CardButton testID="coin-target-back" primary={missing === 0} onPress={onBack}>
          {isForThanks ? thanksText(locale, 'backThanks') : say('backToRent')}
        </CardButton>
      )}
    </KCard>
  )
}

const styles = StyleSheet.create({
  box: { gap: theme.space[10] },
  title: { ...appText.titleSm, color: web.text1 },
  detail: { ...appText.label, color: web.text2 },
  line: { ...appText.body, color: web.text1 },
  /** The box around the skeleton. As high as the line of text that replaces it. */
  unread: { height: appText.body.lineHeight, justifyContent: 'center' },
})
