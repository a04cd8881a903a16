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

interface TargetBoxProps {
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
export function CoinTargetCard({ target, usable, loading, failed, onReload, onBack }: TargetBoxProps) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const { coins, title } = target
  const thanks = target.thanksEpisodeId !== undefined
  const counting = usable === null && loading && !failed
  const missing = usable === null ? null : Math.max(0, coins - usable)
  const amount = thanksCoins(coins, locale)

  function line() {
    if (missing) return noBreakWithinParts(text('shortfall', { coins, missing }))
    return thanks ? thanksText(locale, 'enough', { amount }) : text('enough', { coins })
  }
  return (
    <KCard outline testID="coin-target" layout={styles.box}>
      {title && <Text style={styles.title}>{title}</Text>}
      {thanks && (
        <Text testID="coin-target-paid-balance" style={styles.detail}>
          {joinSentences(
            thanksText(locale, 'paidOnly'),
            thanksText(locale, 'balance', { amount: usable === null ? '—' : thanksCoins(usable, locale) }),
          )}
        </Text>
      )}
      {missing === null && (counting || !thanks) && (
        <View style={styles.unread}>
          <SkeletonWhen when>
            <Bone w="70%" h={16} />
          </SkeletonWhen>
        </View>
      )}
      {missing === null && !counting && thanks && (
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
          {line()}
        </Text>
      )}
      {onBack && (thanks || missing === 0) && (
        <CardButton testID="coin-target-back" primary={missing === 0} onPress={onBack}>
          {thanks ? thanksText(locale, 'backThanks') : text('backToRent')}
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
