import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useCoinOffers, useRentalSettings, useThanksPolicy, useWallet, useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer } from '@/contract/commerce'
import type { WorkDetail } from '@/contract/works'
import { errorCodeOf } from '@/copy/errorKind'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { LoadState } from '@/design/pieces/LoadState'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { useAction } from '@/design/pieces/useAction'
import { Screen } from '@/design/screen/Screen'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme } from '@/design/theme'
import { loadRentalCharge } from '@/features/rentals/loadRentalCharge'
import { useRent } from '@/features/rentals/useRent'
import { useRentalToasts } from '@/features/rentals/useRentalToasts'
import { offerDisplayTitle, offeredItemName } from '@/rules/episodes/episodeTitles'
import { autoRentNotCharged, autoRentReasonCopy } from '@/rules/rentals/autoRentReason'
import { offersForEpisode } from '@/rules/rentals/rentalOffers'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { CommerceUnavailable } from '../CommerceUnavailable'
import { OfferCard } from '../parts/OfferCard'
import { RentalConfirmToggle } from '../RentalConfirmToggle'

interface OffersScreenProps {
  slug: string
  /** The offers for this episode are listed first. */
  episodeId: string | null
}

/** Offers to rent or buy the episodes of a work. */
export function OffersScreen({ slug, episodeId }: OffersScreenProps) {
  const { locale } = useVorda()
  const detail = useWorkDetail(slug)
  if (!publicConfig.features.commerce) return <CommerceUnavailable testID="offers-screen" />
  return (
    <Screen testID="offers-screen">
      <Title>{message(locale, 'coinRental.checkoutTitle')}</Title>
      <Session>
        {detail.data ? (
          <Offers detail={detail.data} episodeId={episodeId} />
        ) : (
          <LoadState state={detail} skeleton={<RowsSkeleton count={3} thumb={0} padded={false} />} />
        )}
      </Session>
    </Screen>
  )
}

/** Height of an `OfferCard` on a small phone, for the skeleton. */
const OFFER_HEIGHT = 360

const keyOf = ({ id, version, coins }: AvailableCoinOffer) => `${id}:${version}:${coins}`

function Offers({ detail, episodeId }: { detail: WorkDetail; episodeId: string | null }) {
  const { viewer, config, locale } = useVorda()
  const offers = useCoinOffers(detail.work.id)
  const wallet = useWallet()
  const settings = useRentalSettings()
  const thanks = useThanksPolicy()
  const requestsSettled = useRequestsSettled([offers, wallet, settings, thanks], detail.work.id)
  const action = useAction()
  const rent = useRent()
  const toasts = useRentalToasts()
  // `keyOf` the offer that waits for the confirming press. It includes the price, so a new price has to be
  // confirmed again.
  const [confirmingKey, setConfirmingKey] = useState<string | null>(null)
  // Id of the offer that the viewer tried to buy last.
  const [triedOfferId, setTriedOfferId] = useState<string | null>(null)
  const keepsWatching = settings.data?.skipRentalConfirm === true
  const defaultOffer = offers.data?.find(({ available }) => available)

  const episodeOf = (id: string) => detail.episodes.find(one => one.id === id)
  const episodeNumberOf = (id: string) => episodeOf(id)?.number

  function titleOf(offer: AvailableCoinOffer) {
    if (offer.accessMode !== 'OWNED') return offerDisplayTitle(offer, episodeNumberOf, locale)
    const title = offer.episodeIds.map(id => episodeOf(id)?.title ?? detail.work.title).join(' · ')
    return message(locale, 'ownership.title', { title })
  }

  async function buy(offer: AvailableCoinOffer) {
    if (!viewer) return
    setTriedOfferId(offer.id)
    const { id } = await rent(offer, detail.work.title).catch(async (failure: unknown) => {
      // The offers may have changed, or the coins may be spent although the response was lost.
      await Promise.all([offers.reload(), wallet.reload()])
      throw failure
    })
    setConfirmingKey(null)
    return id
  }

  /** Call when the viewer has left the page. The receipt is then not opened. */
  async function showChargeToast({ coins }: AvailableCoinOffer) {
    if (viewer) toasts.onRented(await loadRentalCharge(coins, viewer.id), detail.work.title)
  }

  const run = (offer: AvailableCoinOffer, beforePayment = async () => {}) =>
    action.run(
      () => beforePayment().then(() => buy(offer)),
      id => id && goTo(`/purchases/${encodeURIComponent(id)}`),
      id => id && void showChargeToast(offer),
    )

  // If the viewer owns the offer now, the purchase has succeeded, so its error is hidden.
  const isBought = offers.data?.some(
    ({ id, unavailableReason }) => id === triedOfferId && unavailableReason === 'ALREADY_OWNED',
  )

  const isPrimary = (offer: AvailableCoinOffer) => {
    if (confirmingKey) return confirmingKey === keyOf(offer)
    return episodeId ? offer.episodeIds.includes(episodeId) : offer === defaultOffer
  }
  const simulated = config?.payments === 'TEST' || config?.payments === 'SIMULATED'
  if (!requestsSettled) {
    return (
      <SkeletonWhen when>
        <RowsSkeleton count={3} thumb={0} padded={false} />
      </SkeletonWhen>
    )
  }
  return (
    <>
      <Title>{detail.work.title}</Title>
      <Copy>{`${message(locale, 'ownership.balance1')}: ${coinsLabel(wallet.data?.balance ?? '—', locale)}`}</Copy>
      <LinkButton href="/coins">{message(locale, 'ownership.topUpCoins3')}</LinkButton>
      {action.error && !isBought && (
        <ScrollIntoView>
          {errorCodeOf(action.failure) === 'AUTO_RENT_UNCONFIRMED' ? (
            <Notice kind="error" title={autoRentNotCharged(locale, 'network')}>
              {autoRentReasonCopy('network', locale)}
            </Notice>
          ) : (
            <ErrorText>{action.error}</ErrorText>
          )}
        </ScrollIntoView>
      )}
      {/* Shows only errors, because the `PagePart` below has a skeleton. */}
      <LoadState state={[offers, wallet]} skeleton={null} />
      <PagePart
        ready={offers.data !== null || !offers.loading}
        skeleton={
          <SkeletonWhen when>
            <View style={styles.offers}>
              <Bone h={OFFER_HEIGHT} r={appRadius.card} />
              <Bone h={OFFER_HEIGHT} r={appRadius.card} />
            </View>
          </SkeletonWhen>
        }
        style={styles.offers}
      >
        {offersForEpisode(offers.data ?? [], episodeId).map(offer => (
          <OfferCard
            key={offer.id}
            offer={offer}
            title={titleOf(offer)}
            subject={offeredItemName(offer, episodeNumberOf, locale)}
            wallet={wallet.data}
            keepsWatching={keepsWatching}
            confirming={offer.available && confirmingKey === keyOf(offer) && !keepsWatching}
            primary={isPrimary(offer)}
            busy={action.busy}
            onAsk={() => setConfirmingKey(keyOf(offer))}
            onBuy={beforePayment => void run(offer, beforePayment)}
          />
        ))}
      </PagePart>
      <RentalConfirmToggle />
      {simulated && <Copy muted>{message(locale, 'ownership.simulatedPurchase')}</Copy>}
      <Copy muted>
        {message(locale, thanks.data ? 'ownership.noUnlockThanks' : 'ownership.noUnlockFollowSave')}
      </Copy>
    </>
  )
}

const styles = StyleSheet.create({ offers: { gap: theme.space[20] } })
