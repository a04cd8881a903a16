import { useState } from 'react'
import { Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinWallet } from '@/contract/commerce'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { Nav } from '@/design/pieces/Nav'
import { theme, web } from '@/design/theme'
import { KeepWatchingRow } from '@/features/rentals/KeepWatchingRow'
import { coinsHref } from '@/rules/rentals/coinTarget'
import { coinOfferUnavailableLabel } from '@/rules/wallet/coinLabels'
import { RentalDisclosure } from '../RentalDisclosure'
import { SkipConfirmConditions } from '../RentalConfirmToggle'

interface OfferCardProps {
  offer: AvailableCoinOffer
  title: string
  /** What is rented, without a verb. */
  subject: string
  /** Null until it has been read. */
  wallet: CoinWallet | null
  keepsWatching: boolean
  /** The next press buys. */
  confirming: boolean
  main: boolean
  busy: boolean
  onBuy: () => void
  /** Buys, and asks no more from now on. */
  onTurnOn: () => void
}

export function OfferCard({
  offer,
  title,
  subject,
  wallet,
  keepsWatching,
  confirming,
  main,
  busy,
  onBuy,
  onTurnOn,
}: OfferCardProps) {
  const { locale } = useVorda()
  const [asking, setAsking] = useState(false)
  const { id, unit, coins, accessMode, available, unavailableReason, episodeIds } = offer
  const owned = accessMode === 'OWNED'
  const pass = unit === 'WORK_PASS'
  const [firstEpisode] = episodeIds
  const already = unavailableReason === 'ALREADY_OWNED'
  const short = available && wallet !== null && wallet.balance < coins
  const mayBuy = !busy && available && wallet !== null && !wallet.frozen && !short

  function price() {
    if (owned) return message(locale, 'ownership.action', { coins })
    return message(locale, pass ? 'ownership.legacyPassCoins4' : 'ownership.rentCoins5', { v0: coins })
  }
  function buy() {
    if (owned) return message(locale, confirming ? 'ownership.confirm' : 'ownership.action', { coins })
    const key = confirming ? 'ownership.confirmRentForCoins10' : 'ownership.rentForCoins11'
    return message(locale, key, { v0: coins })
  }
  return (
    <KCard outline>
      <View style={{ gap: theme.space[10] }}>
        <Text accessibilityRole="header" style={[appText.title, { color: web.text1 }]}>
          {title}
        </Text>
        <Copy>{price()}</Copy>
        {pass && <Copy muted>{message(locale, 'ownership.legacyPassTermsAsPurchased6')}</Copy>}
        {!available && (
          <View testID={`offer-unavailable-${id}`}>
            <Copy muted>{coinOfferUnavailableLabel(unavailableReason, locale)}</Copy>
          </View>
        )}
        {already && unit === 'EPISODE' && firstEpisode !== undefined && (
          <Nav href={`/watch/${encodeURIComponent(firstEpisode)}`}>
            {message(locale, 'ownership.watchNow7')}
          </Nav>
        )}
        {short && (
          <Nav href={coinsHref({ coins, title })}>{message(locale, 'ownership.notEnoughCoinsTopUp8')}</Nav>
        )}
        {confirming && (
          <Copy>
            {owned
              ? message(locale, 'ownership.confirmBody', { coins })
              : message(locale, 'ownership.rentForCoins9', { v0: subject, v1: coins })}
          </Copy>
        )}
        {!already && (
          <Button
            testID={`buy-${id}`}
            variant={main ? 'primary' : 'secondary'}
            disabled={!mayBuy}
            onPress={onBuy}
          >
            {buy()}
          </Button>
        )}
        {confirming && !keepsWatching && !asking && (
          <KeepWatchingRow testID={`keep-watching-${id}`} onPress={() => setAsking(true)} />
        )}
        {confirming && asking && (
          <>
            <Copy>{message(locale, 'ownership.turnOnKeepWatching12')}</Copy>
            <SkipConfirmConditions />
            <Button testID={`buy-skip-${id}`} variant="secondary" disabled={!mayBuy} onPress={onTurnOn}>
              {owned
                ? message(locale, 'ownership.action', { coins })
                : message(locale, 'ownership.turnOnAndRent')}
            </Button>
            <Button testID={`keep-watching-later-${id}`} variant="secondary" onPress={() => setAsking(false)}>
              {message(locale, 'ownership.notNow')}
            </Button>
          </>
        )}
        {unit === 'EPISODE' && <RentalDisclosure offer={offer} />}
      </View>
    </KCard>
  )
}
