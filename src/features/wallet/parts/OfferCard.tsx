import { Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinWallet } from '@/contract/commerce'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { Button } from '@/design/pieces/Button'
import { ConfirmButton } from '@/design/pieces/ConfirmButton'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { LinkButton } from '@/design/pieces/LinkButton'
import { shrinkableStyle } from '@/design/pieces/shrinkableStyle'
import { theme, web } from '@/design/theme'
import { KeepWatchingRow } from '@/features/rentals/KeepWatchingRow'
import { useKeepWatching } from '@/features/rentals/useKeepWatching'
import { coinsHref } from '@/rules/rentals/coinTarget'
import { coinOfferUnavailableLabel } from '@/rules/wallet/coinLabels'
import { RentalDisclosure } from '../RentalDisclosure'
import { SkipConfirmConditions } from '../RentalConfirmToggle'

interface OfferCardProps {
  offer: AvailableCoinOffer
  title: string
  /** What is rented, such as "Episode 3", for use inside a sentence. */
  subject: string
  /** Null until loaded. */
  wallet: CoinWallet | null
  keepsWatching: boolean
  /** True after the first press, when the next press buys the offer. */
  confirming: boolean
  primary: boolean
  busy: boolean
  onAsk: () => void
  /**
   * Called to buy the offer. If `beforePayment` is given, it turns on "Keep watching" and has to run before
   * the payment.
   */
  onBuy: (beforePayment?: () => Promise<void>) => void
}

export function OfferCard({
  offer,
  title,
  subject,
  wallet,
  keepsWatching,
  confirming,
  primary,
  busy,
  onAsk,
  onBuy,
}: OfferCardProps) {
  const { locale } = useVorda()
  const { id, unit, coins, accessMode, available, unavailableReason, episodeIds } = offer
  const sellsOwnership = accessMode === 'OWNED'
  const isWorkPass = unit === 'WORK_PASS'
  const [firstEpisode] = episodeIds
  const alreadyOwned = unavailableReason === 'ALREADY_OWNED'
  const lacksCoins = available && wallet !== null && wallet.balance < coins
  const mayBuy = !busy && available && wallet !== null && !wallet.frozen && !lacksCoins

  function formatPrice() {
    if (sellsOwnership) return message(locale, 'ownership.action', { coins })
    return message(locale, isWorkPass ? 'ownership.legacyPassCoins4' : 'ownership.rentCoins5', { v0: coins })
  }
  function formatBuyLabel() {
    if (sellsOwnership)
      return message(locale, confirming ? 'ownership.confirm' : 'ownership.action', { coins })
    const key = confirming ? 'ownership.confirmRentForCoins10' : 'ownership.rentForCoins11'
    return message(locale, key, { v0: coins })
  }
  return (
    <KCard outline>
      <View style={{ gap: theme.space[10] }}>
        <Text accessibilityRole="header" style={[appText.title, { color: web.text1 }]}>
          {title}
        </Text>
        <Copy>{formatPrice()}</Copy>
        {isWorkPass && <Copy muted>{message(locale, 'ownership.legacyPassTermsAsPurchased6')}</Copy>}
        {!available && (
          <View testID={`offer-unavailable-${id}`}>
            <Copy muted>{coinOfferUnavailableLabel(unavailableReason, locale)}</Copy>
          </View>
        )}
        {alreadyOwned && unit === 'EPISODE' && firstEpisode !== undefined && (
          <LinkButton href={`/watch/${encodeURIComponent(firstEpisode)}`}>
            {message(locale, 'ownership.watchNow7')}
          </LinkButton>
        )}
        {lacksCoins && (
          <LinkButton href={coinsHref({ coins, title })}>
            {message(locale, 'ownership.notEnoughCoinsTopUp8')}
          </LinkButton>
        )}
        {confirming && (
          <Copy>
            {sellsOwnership
              ? message(locale, 'ownership.confirmBody', { coins })
              : message(locale, 'ownership.rentForCoins9', { v0: subject, v1: coins })}
          </Copy>
        )}
        {!alreadyOwned && (
          <ConfirmButton
            testID={`buy-${id}`}
            variant={primary ? 'primary' : 'tonal'}
            layout={shrinkableStyle}
            disabled={!mayBuy}
            // With "Keep watching" on, the first press buys the offer.
            onAsk={keepsWatching ? null : onAsk}
            asked={confirming}
            onPress={() => onBuy()}
          >
            {formatBuyLabel()}
          </ConfirmButton>
        )}
        {confirming && (
          <KeepWatchingOffer
            id={id}
            disabled={!mayBuy}
            buying={busy}
            label={sellsOwnership ? formatPrice() : message(locale, 'ownership.turnOnAndRent')}
            onBuy={onBuy}
          />
        )}
        {unit === 'EPISODE' && <RentalDisclosure offer={offer} />}
      </View>
    </KCard>
  )
}

interface KeepWatchingOfferProps extends Pick<OfferCardProps, 'onBuy'> {
  id: string
  disabled: boolean
  buying: boolean
  label: string
}

/**
 * A row that opens the terms of "Keep watching". The button below the terms turns it on and buys the offer.
 */
function KeepWatchingOffer({ id, disabled, buying, label, onBuy }: KeepWatchingOfferProps) {
  const { locale } = useVorda()
  const { asking, busy, error, open, save, decline } = useKeepWatching()
  if (!asking) return <KeepWatchingRow testID={`keep-watching-${id}`} onPress={open} />
  return (
    <>
      <Copy>{message(locale, 'ownership.turnOnKeepWatching12')}</Copy>
      <SkipConfirmConditions />
      {error && <ErrorText>{error}</ErrorText>}
      <Button
        testID={`buy-skip-${id}`}
        variant="secondary"
        disabled={disabled || busy}
        onPress={() => onBuy(() => save(true))}
      >
        {label}
      </Button>
      <Button
        testID={`keep-watching-later-${id}`}
        variant="secondary"
        disabled={buying || busy}
        onPress={decline}
      >
        {message(locale, 'ownership.notNow')}
      </Button>
    </>
  )
}
