import { StyleSheet, Text, View } from 'react-native'
import type { CoinWallet } from '@/contract/commerce'
import type { Playback } from '@/contract/works'
import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { joinSentences } from '@/copy/joinSentences'
import { appRadius, appText } from '@/design/appStyles'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { theme, web } from '@/design/theme'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { verificationProjectedBalance, type VerificationWatchSummary } from '@/rules/auth/verificationRental'
import { rentalPeriodSummary, type RentalTerms } from '@/rules/rentals/rentalPeriod'
import { AdultsOnlyBadge } from './AdultsOnlyBadge'
import { verificationType } from './verificationType'

interface VerificationRentalSummaryProps {
  playback: Playback | null
  wallet: Pick<CoinWallet, 'balance'> | null
  item: VerificationWatchSummary | null
  /** The terms of the rental; null for the standard terms. */
  offer: RentalTerms
  copy: AdultVerificationCopy
  locale: UiLocale
}

/** What the viewer rents after verifying their age, and their balance before and after the rental. */
export function VerificationRentalSummary({
  playback,
  wallet,
  item,
  offer,
  copy,
  locale,
}: VerificationRentalSummaryProps) {
  const price = playback?.access.priceCoins
  const formatCoins = (count: number | null | undefined) =>
    count == null ? '—' : copy.coinAmount(formatNumber(count, locale))
  const label = item ? item.label : playback?.title.trim()
  const forAdults = item?.adult || playback?.access.reason === ADULT_VERIFICATION_REASON
  return (
    <View style={styles.column}>
      {!!item?.workTitle && <Text style={styles.work}>{item.workTitle}</Text>}
      <Text accessibilityRole="header" style={styles.heading}>
        {copy.rentalHeading}
      </Text>
      <View style={styles.option}>
        <View aria-hidden style={styles.dot}>
          <View style={styles.dotCentre} />
        </View>
        <View style={styles.item}>
          <View style={styles.itemHead}>
            {forAdults && <AdultsOnlyBadge />}
            <Text style={styles.itemTitle}>{label ? copy.rentItem(label) : copy.rentalHeading}</Text>
          </View>
          <Text style={styles.terms}>
            {joinSentences(rentalPeriodSummary(offer, locale), copy.rentNoRefund)}
          </Text>
        </View>
        <Text style={styles.price}>{formatCoins(price)}</Text>
      </View>
      <View style={styles.balance}>
        <SummaryRow label={copy.rentBalance} value={formatCoins(wallet?.balance)} />
        <SummaryRow
          label={copy.rentAfterBalance}
          value={formatCoins(verificationProjectedBalance(wallet?.balance, price))}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch' },
  work: { ...appText.label, color: web.text3, marginBottom: theme.space[4] },
  heading: { ...appText.headline, color: web.text1, marginBottom: theme.space[12] },
  option: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: theme.space[12],
    padding: theme.space[14],
    borderWidth: theme.borderWidth[2],
    borderColor: web.text1,
    borderRadius: appRadius.badge,
  },
  dot: {
    width: 18,
    height: 18,
    marginTop: theme.space[2],
    borderRadius: appRadius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.text1,
  },
  dotCentre: { width: 6, height: 6, borderRadius: appRadius.pill, backgroundColor: web.canvas },
  item: { flexGrow: 1, flexBasis: 160, maxWidth: '100%', gap: theme.space[4] },
  itemHead: { flexDirection: 'row', gap: theme.space[6] },
  itemTitle: { ...appText.titleSm, flexShrink: 1, color: web.text1 },
  terms: { ...verificationType.footer, color: web.text3 },
  price: { ...appText.titleSm, color: web.text1, marginLeft: 'auto' },
  balance: { marginTop: theme.space[16], gap: theme.space[8] },
})
