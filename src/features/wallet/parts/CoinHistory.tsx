import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinTopUp, CoinWallet } from '@/contract/commerce'
import { formatDate, formatNumber, noBreakHyphens, noBreakWithinParts } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { linkProps } from '@/design/navigation/linkProps'
import { Copy } from '@/design/pieces/Copy'
import { settingRowStyles } from '@/design/rows/settingRowStyles'
import { useRowsOnScroll } from '@/design/screen/useRowsOnScroll'
import { theme, web } from '@/design/theme'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import { walletLedger, type LedgerEntry } from '@/rules/engagement/walletLedger'
import { coinEntryKindLabel, topUpStatusLabel } from '@/rules/wallet/coinLabels'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { CardButton, StateCard } from '../StateCard'

interface CoinHistoryProps {
  /** `wallet` and `topUps` are null until loaded. */
  wallet: CoinWallet | null
  topUps: readonly CoinTopUp[] | null
  timeZone: string | undefined
}

const DATE_FORMAT = { dateStyle: 'medium', timeStyle: 'short' } as const

export function CoinHistory({ wallet, topUps, timeZone }: CoinHistoryProps) {
  const say = useWords(WALLET_TEXTS)
  const pendingCount = topUps?.filter(({ status }) => status === 'PENDING').length ?? 0
  const ledger = wallet && walletLedger(wallet)
  const shownEntries = useRowsOnScroll(ledger ?? [])
  const showsReceipts = !ledger || shownEntries.length === ledger.length
  return (
    <View testID="coins-history" style={styles.list}>
      {pendingCount > 0 && (
        <StateCard
          testID="coins-pending"
          title={say('pendingTitle', { count: pendingCount })}
          body={say('pendingBody')}
        />
      )}
      <View>
        <Text accessibilityRole="header" style={styles.head}>
          {say('activity')}
        </Text>
        {ledger?.length === 0 && <Copy muted>{say('noActivity')}</Copy>}
        {shownEntries.map(entry => (
          <LedgerRow key={entry.id} entry={entry} timeZone={timeZone} />
        ))}
      </View>
      {showsReceipts && (
        <>
          <View>
            <Text accessibilityRole="header" style={styles.head}>
              {noBreakHyphens(say('receipts'))}
            </Text>
            {topUps?.length === 0 && <Copy muted>{say('noReceipts')}</Copy>}
            {topUps?.map(topUp => (
              <TopUpRow key={topUp.id} topUp={topUp} />
            ))}
          </View>
          <CardButton testID="coins-library" onPress={() => goTo('/library')}>
            {say('purchasesAndReceipts')}
          </CardButton>
        </>
      )}
    </View>
  )
}

function LedgerRow({ entry, timeZone }: { entry: LedgerEntry; timeZone: string | undefined }) {
  const { locale } = useVorda()
  const { kind, delta, createdAt, balanceAfter } = entry
  const expiresAt = kind === 'REWARD' && 'expiresAt' in entry ? entry.expiresAt : undefined
  const label = coinEntryKindLabel(kind, locale)
  const balance = `${message(locale, 'ownership.balance1')} ${formatNumber(balanceAfter, locale)}`
  return (
    <View style={[settingRowStyles.frame, styles.row]}>
      <View style={styles.words}>
        <Text style={styles.title}>
          {expiresAt
            ? noBreakWithinParts(`${label} · ${rewardExpiryLabel(expiresAt, locale, timeZone)}`)
            : label}
        </Text>
        <Text style={styles.meta}>{`${formatDate(createdAt, locale, DATE_FORMAT)} · ${balance}`}</Text>
      </View>
      <Text style={styles.value}>{(delta > 0 ? '+' : '') + formatNumber(delta, locale)}</Text>
    </View>
  )
}

function TopUpRow({ topUp: { id, coins, status, createdAt, charged } }: { topUp: CoinTopUp }) {
  const { locale } = useVorda()
  const date = formatDate(createdAt, locale, DATE_FORMAT)
  return (
    <Pressable
      testID={`top-up-${id}`}
      {...linkProps(`/top-ups/${encodeURIComponent(id)}`)}
      style={({ pressed }) => [settingRowStyles.frame, styles.row, pressed && styles.pressed]}
    >
      <View style={styles.words}>
        <Text
          style={styles.title}
        >{`${coinsLabel(coins, locale)} · ${topUpStatusLabel(status, locale)}`}</Text>
        <Text style={styles.meta}>{charged ? `${date} · ${formatMoney(charged, locale)}` : date}</Text>
      </View>
      <Icon name="chevron" size={18} color={web.text3} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { gap: theme.space[28] },
  head: { ...appText.title, color: web.text1, marginBottom: theme.space[10] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    gap: theme.space[12],
    paddingVertical: theme.space[10],
  },
  pressed: { opacity: 0.7 },
  words: { flex: 1, gap: theme.space[2] },
  title: { ...appText.titleSm, color: web.text1 },
  meta: { ...appText.caption, color: web.text2 },
  value: { ...appText.titleSm, color: web.text1, fontVariant: ['tabular-nums'] },
})
