import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CoinPack } from '@/contract/commerce'
import type { StarterOffer } from '@/contract/starterOffer'
import { noBreakSeparators, formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { LiveText } from '@/design/pieces/LiveText'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { PackRowsSkeleton } from '@/design/skeleton/PackRowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { onlyInBrowsers } from '@/platform/webOnly'
import { starterClock, starterSpokenParts } from '@/rules/wallet/starterClock'
import { splitStarterPacks } from '@/rules/wallet/starterPacks'
import { CoinPackOption } from '../CoinPackOption'

interface StarterOfferStatusProps {
  starter: { loading: boolean; error: unknown; retry: () => unknown }
  testID?: string
}

/** Replaces the packs until the starter offer has loaded, because no pack can be bought before. */
export function StarterOfferStatus({ starter, testID = 'starter-status' }: StarterOfferStatusProps) {
  const { locale } = useVorda()
  const { loading, error, retry } = starter
  if (!loading && !error) return null
  return (
    <View testID={testID} style={styles.status}>
      <LiveText kind="state" style={styles.quiet}>
        {message(locale, loading ? 'starter.loading' : 'starter.loadError')}
      </LiveText>
      {loading ? (
        <SkeletonWhen when>
          <PackRowsSkeleton />
        </SkeletonWhen>
      ) : (
        <KButton variant="tonal" testID={`${testID}-retry`} onPress={() => void retry()}>
          {message(locale, 'starter.retry')}
        </KButton>
      )}
    </View>
  )
}

const TICK_MS = 1000

export function StarterClock({ endsAt, testID }: { endsAt: string; testID?: string }) {
  const { locale } = useVorda()
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS)
    return () => clearInterval(timer)
  }, [])
  const remainingMs = Math.max(0, Date.parse(endsAt) - now)
  return (
    <View
      accessible
      {...onlyInBrowsers({ role: 'timer' })}
      testID={testID}
      accessibilityLabel={message(locale, 'starter.clockSpoken', starterSpokenParts(remainingMs))}
      style={styles.clock}
    >
      <Text aria-hidden style={styles.clockText}>
        {message(locale, 'starter.discoveryClock', { clock: starterClock(remainingMs) })}
      </Text>
    </View>
  )
}

const bonusPercentOf = (offer: StarterOffer | null) => offer?.bonusPercent ?? 100

export function StarterBanner({
  offer,
  testID = 'starter-banner',
}: {
  offer: StarterOffer
  testID?: string
}) {
  const { locale } = useVorda()
  return (
    <View testID={testID} style={styles.banner}>
      <Text accessibilityRole="header" style={styles.title}>
        {noBreakSeparators(message(locale, 'starter.offerTitle', { percent: bonusPercentOf(offer) }))}
      </Text>
      <View style={styles.terms}>
        <Text style={styles.quiet}>{message(locale, 'starter.offerTerms')}</Text>
        {offer.endsAt && <StarterClock endsAt={offer.endsAt} testID={`${testID}-clock`} />}
      </View>
    </View>
  )
}

interface StarterPackListProps {
  packs: readonly CoinPack[]
  offer: StarterOffer | null
  /** True while the offer runs. */
  open: boolean
  onPick: (packId: string) => void
  price: (pack: CoinPack) => string | null
  disabled: boolean
  busyId: string | null
  inSheet?: boolean
  testIDPrefix: string
  noteFor?: (pack: CoinPack) => string | null
  recommendedId?: string | null
  /** True to show the ordinary packs from the start. */
  ordinaryOpen?: boolean
}

/** Lists the packs with the starter offer's bonus. A button shows the packs without the bonus. */
export function StarterPackList({
  packs,
  offer,
  open,
  onPick,
  price,
  disabled,
  busyId,
  inSheet,
  testIDPrefix,
  noteFor,
  recommendedId = null,
  ordinaryOpen = false,
}: StarterPackListProps) {
  const { locale } = useVorda()
  const [toggledOpen, setToggledOpen] = useState(false)
  const { starter, others } = splitStarterPacks(packs, offer, open)
  const expanded = ordinaryOpen || toggledOpen
  const [first, ...rest] = starter
  // The pack with the highest bonus from the offer. Without one, only the ordinary packs are shown.
  const bestCard = first && rest.reduce((top, card) => (card.bonusCoins > top.bonusCoins ? card : top), first)
  const ordinaryPacks = expanded || !bestCard ? others : []

  const getOptionProps = (pack: CoinPack) => ({
    testID: testIDPrefix + pack.code,
    coins: pack.coins,
    price: price(pack),
    disabled: disabled || !price(pack),
    busy: pack.id === busyId,
    inSheet,
    onPress: () => onPick(pack.id),
  })
  const ordinaryList = ordinaryPacks.length > 0 && (
    <View style={styles.group}>
      {ordinaryPacks.map(pack => (
        <CoinPackOption
          key={pack.id}
          {...getOptionProps(pack)}
          bonus={pack.bonusCoins}
          recommended={!bestCard && pack.id === recommendedId}
          note={bestCard ? null : noteFor?.(pack)}
        />
      ))}
    </View>
  )
  if (!bestCard) return ordinaryList || null

  return (
    <View style={styles.list}>
      {offer && <StarterBanner offer={offer} testID={`${testIDPrefix}starter`} />}
      <View style={styles.group}>
        {starter.map(card => (
          <CoinPackOption
            key={card.pack.id}
            {...getOptionProps(card.pack)}
            bonus={card.bonusCoins}
            recommended={card === bestCard}
            badgeLabel={message(locale, 'starter.maximumBonus')}
          />
        ))}
      </View>
      {/* The text says "all three packs". */}
      {starter.length === 3 && (
        <Text style={styles.quiet}>
          {noBreakSeparators(
            message(locale, 'starter.maximumBonusNote', {
              bonus: formatNumber(bestCard.bonusCoins, locale),
              percent: bonusPercentOf(offer),
            }),
          )}
        </Text>
      )}
      {others.length > 0 && !ordinaryOpen && (
        <KButton
          variant="tonal"
          testID={`${testIDPrefix}ordinary-toggle`}
          disabled={disabled}
          accessibilityState={{ disabled, expanded }}
          onPress={() => setToggledOpen(!toggledOpen)}
        >
          {message(locale, expanded ? 'starter.showStarterOnly' : 'starter.showOrdinary')}
        </KButton>
      )}
      {toggledOpen && ordinaryList ? <ScrollIntoView>{ordinaryList}</ScrollIntoView> : ordinaryList}
    </View>
  )
}

const styles = StyleSheet.create({
  status: { gap: theme.space[10] },
  quiet: { ...appText.label, color: web.text2 },
  clock: {
    paddingHorizontal: theme.space[8],
    paddingVertical: theme.space[2],
    borderRadius: appRadius.badge,
    backgroundColor: web.glass,
  },
  clockText: { ...appText.captionBold, color: web.text1, fontVariant: ['tabular-nums'] },
  banner: { gap: theme.space[4] },
  title: { ...appText.title, color: web.text1 },
  terms: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[8] },
  list: { gap: theme.space[14] },
  group: { gap: theme.space[10] },
})
