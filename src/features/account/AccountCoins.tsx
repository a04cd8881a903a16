import { useEffect, useEffectEvent } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { linkProps } from '@/design/navigation/linkProps'
import { useAnnounce } from '@/design/pieces/LiveText'
import { useAction } from '@/design/pieces/useAction'
import { useOnFocus } from '@/design/screen/useOnFocus'
import { theme, web } from '@/design/theme'
import { useBalanceStatus } from '@/features/wallet/useBalanceStatus'
import { appActivity } from '@/platform/appActivity'

/** The viewer's coin balance in the account menu. `coinsDue` shows a dot when there are coins to collect. */
export function AccountCoins({ coinsDue }: { coinsDue: boolean }) {
  const { locale } = useVorda()
  const wallet = useWallet()
  const { data, error, reload } = wallet
  const balanceStatus = useBalanceStatus(wallet)
  const retry = useAction()
  useOnFocus(() => void reload())
  const handleActiveChange = useEffectEvent((active: boolean) => {
    if (active) void reload()
  })
  useEffect(() => appActivity.onChange(active => handleActiveChange(active)), [])

  // Unlike `error`, `balanceStatus.failed` stays true during a retry.
  const hasFailed = balanceStatus.failed || error !== null
  // After a failure, the row shows that it is loading only when the viewer presses retry. Otherwise each
  // automatic reload would move the row and be announced by the screen reader.
  const loading = balanceStatus.failed ? retry.busy : wallet.loading
  const balance = !loading && !hasFailed && data ? formatNumber(data.balance, locale) : null
  const showsSpinner = balance === null && (loading || !hasFailed)
  const stateText = message(
    locale,
    hasFailed && !loading ? 'coins.balanceUnavailable' : 'coins.loadingBalance',
  )
  const label = message(locale, 'coins.walletAction', { balance: balance ?? stateText })
  useAnnounce(loading ? '' : label, 'state')
  return (
    <View>
      <Pressable testID="my-coins" {...linkProps('/coins')} accessibilityLabel={label} style={styles.row}>
        <CoinGlyph size={COIN_SIZE} />
        <View aria-busy={loading} style={styles.balance}>
          {showsSpinner ? (
            <View testID="menu-coins-loading" accessible accessibilityLabel={stateText}>
              <Spinner diameter={16} color={web.text2} />
            </View>
          ) : (
            <Text testID={hasFailed ? 'menu-coins-error' : 'menu-coins-balance'} style={styles.text}>
              {balance ?? stateText}
            </Text>
          )}
          {coinsDue && <View aria-hidden testID="my-coins-dot" style={styles.dot} />}
        </View>
        <Text style={styles.pill}>{message(locale, 'coins.topUp')}</Text>
      </Pressable>
      {hasFailed && (
        <KTextButton testID="menu-coins-retry" layout={styles.retry} onPress={() => void retry.run(reload)}>
          {message(locale, 'coins.retryBalance')}
        </KTextButton>
      )}
    </View>
  )
}

const COIN_SIZE = 20

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: theme.space[12] },
  balance: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  text: { ...appText.body, color: web.text1 },
  /** Aligns the retry button with the balance. */
  retry: { marginLeft: COIN_SIZE + theme.space[12], marginBottom: theme.space[12] },
  dot: { width: 8, height: 8, borderRadius: appRadius.pill, backgroundColor: web.brand },
  pill: {
    ...appText.labelMedium,
    paddingVertical: theme.space[6],
    paddingHorizontal: theme.space[12],
    borderRadius: appRadius.pill,
    overflow: 'hidden',
    color: web.text1,
    backgroundColor: web.glass,
  },
})
