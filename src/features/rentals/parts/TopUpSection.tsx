import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KTextButton } from '@/design/kit/KTextButton'
import { LiveRegion, LiveText } from '@/design/pieces/LiveText'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { BillingHelp } from '@/features/wallet/BillingHelp'
import { CoinPackList } from '@/features/wallet/CoinPackList'
import { stickyActionText } from '@/features/wallet/stickyActionText'
import { packBadges } from '@/rules/rentals/coinPacks'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import { topUpStatusLabel } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { AttendanceRow } from './AttendanceRow'
import type { SheetTopUp } from './useSheetTopUp'

interface TopUpSectionProps {
  topUp: SheetTopUp
  offer: AvailableCoinOffer
  /** Null while the balance reloads. */
  balance: number | null
  /** The price at the last failed attempt to rent, if the price has changed since. */
  formerPrice: number | null
  onSupport: (subject: string, code: string | null) => void
  onClose: () => void
}

/** Sells the missing coins inside the rental sheet. */
export function TopUpSection({ topUp, offer, balance, formerPrice, onSupport, onClose }: TopUpSectionProps) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const { store, starter, packs, guidance, paymentBlock, error, unconfirmed } = topUp
  // The coins that the viewer has to buy. This is the full price while the balance is unknown.
  const missing = offer.coins - (balance ?? 0)
  const { recommendedId, minimumId } = packBadges(packs, missing)
  const sellsOwnership = offer.accessMode === 'OWNED'
  return (
    <View style={styles.block}>
      {balance === null ? (
        <View style={[styles.row, styles.unread]}>
          <SkeletonWhen when>
            <Bone w={140} h={16} />
          </SkeletonWhen>
        </View>
      ) : (
        <View testID="sheet-balance" style={styles.row}>
          <Text style={styles.quiet}>
            {message(locale, 'coins.balanceLine', { balance: formatNumber(balance, locale) })}
          </Text>
          <Text style={styles.missing}>{say('moreNeeded', { missing })}</Text>
        </View>
      )}
      <AttendanceRow
        missing={missing}
        balanceLoading={balance === null}
        busy={topUp.busy}
        onError={topUp.setError}
        onCredited={topUp.credited}
      />
      <SummaryDivider />
      <View testID="sheet-price" style={styles.row}>
        <Text style={styles.quiet}>
          {message(locale, sellsOwnership ? 'ownership.priceLine' : 'rentalSheet.priceLine')}
        </Text>
        <View style={styles.price}>
          <CoinGlyph size={14} />
          {formerPrice !== null && <Text style={styles.before}>{formatNumber(formerPrice, locale)}</Text>}
          <Text style={styles.coins}>{formatNumber(offer.coins, locale)}</Text>
        </View>
      </View>

      {/* When the store can't sell any packs, help replaces them. */}
      {topUp.blocked ? (
        <BillingHelp
          preparing
          store={store}
          snapshot={paymentBlock ?? store?.diagnostic ?? null}
          from="watch"
          onReload={topUp.reload}
          leave={onClose}
          testID={paymentBlock ? 'sheet-store-unavailable' : 'sheet-store-unreachable'}
        />
      ) : (
        <>
          <CoinPackList
            inSheet
            starter={starter}
            statusTestID="sheet-starter-status"
            packs={packs}
            testIDPrefix="sheet-pack-"
            price={topUp.priceOf}
            disabled={topUp.disabled}
            busyId={topUp.busyId}
            recommendedPackId={recommendedId}
            minimumPackId={minimumId}
            onPick={topUp.pick}
          />
          {guidance && !store?.verifying && (
            <ScrollIntoView>
              <BillingHelp
                store={store}
                snapshot={store?.diagnostic ?? null}
                from="watch"
                onReload={topUp.reload}
                leave={onClose}
                testID="sheet-billing-help"
              />
            </ScrollIntoView>
          )}
          {!guidance && !store?.verifying && (
            <Outcome error={error} unconfirmed={unconfirmed} store={store} onSupport={onSupport} />
          )}
          {topUp.forTest && <Text style={stickyActionText.note}>{say('nothingCharged')}</Text>}
        </>
      )}
    </View>
  )
}

type OutcomeProps = Pick<TopUpSectionProps, 'onSupport'> & Pick<SheetTopUp, 'error' | 'unconfirmed' | 'store'>

function Outcome({ error, unconfirmed, store, onSupport }: OutcomeProps) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const sayWallet = useWords(WALLET_TEXTS)
  const { notice = null, noticeKind = null, errorCode = null, order = null } = store ?? {}
  const renderSupportLink = (code: string | null) => (
    <KTextButton
      underline
      testID="sheet-topup-support"
      layout={styles.help}
      onPress={() => onSupport(message(locale, 'rentalSheet.topUpIncomplete'), code)}
    >
      {message(locale, 'coinRental.contactSupport')}
    </KTextButton>
  )
  if (error) {
    return (
      <ScrollIntoView>
        <View testID="sheet-topup-failed">
          {/* Coins may still arrive after an unconfirmed payment, so it is not called incomplete. */}
          <LiveText style={stickyActionText.alert}>
            {unconfirmed ? error : joinSentences(say('incomplete'), error)}
          </LiveText>
          {renderSupportLink(errorCode)}
        </View>
      </ScrollIntoView>
    )
  }
  // `order` is only set once its status is final.
  if (order && order.status !== 'PAID') {
    const title = sayWallet('notAdded')
    const reason = `${topUpStatusLabel(order.status, locale)} · ${sayWallet('contactIfCharged')}`
    return (
      <ScrollIntoView>
        <LiveRegion testID="sheet-topup-closed" words={`${title} ${reason}`}>
          <Text style={stickyActionText.alert}>{title}</Text>
          <Text style={stickyActionText.note}>{reason}</Text>
          {renderSupportLink(order.status)}
        </LiveRegion>
      </ScrollIntoView>
    )
  }
  if (noticeKind === 'cancelled') {
    return (
      <ScrollIntoView>
        <LiveText kind="news" style={stickyActionText.alert}>
          {message(locale, 'rentalSheet.youClosedThePaymentWindow')}
        </LiveText>
      </ScrollIntoView>
    )
  }
  if (notice) {
    const quiet = noticeKind === 'pending' || noticeKind === 'owned'
    return (
      <ScrollIntoView key={noticeKind}>
        <View>
          <LiveText kind="news" style={quiet ? stickyActionText.note : stickyActionText.alert}>
            {notice}
          </LiveText>
          {noticeKind === 'taken' && renderSupportLink(null)}
        </View>
      </ScrollIntoView>
    )
  }
  if (noticeKind !== 'nothing_to_restore') return null
  return (
    <ScrollIntoView key={noticeKind}>
      <View testID="sheet-nothing-to-restore">
        <LiveText kind="news" style={stickyActionText.note}>
          {message(locale, 'storeTopUp.nothingToRestore')}
        </LiveText>
        {renderSupportLink(null)}
      </View>
    </ScrollIntoView>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[14] },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[8],
  },
  quiet: { ...appText.label, color: web.text2 },
  missing: { ...appText.titleSm, color: web.brandText },
  /** Same height as the balance line that replaces the skeleton. */
  unread: { height: appText.titleSm.lineHeight },
  price: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  before: { ...appText.label, color: web.text3, textDecorationLine: 'line-through' },
  coins: { ...appText.titleSm, color: web.text1 },
  help: { alignSelf: 'center', minHeight: 32, alignItems: 'center' },
})
