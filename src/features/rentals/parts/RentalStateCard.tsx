import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AvailableCoinOffer } from '@/contract/commerce'
import type { Access } from '@/contract/works'
import { COIN_ERROR_COPY } from '@/copy/errors/coins'
import { fullStop } from '@/copy/fullStop'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'
import { appRadius } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme } from '@/design/theme'
import { CardButton, StateCard } from '@/features/wallet/StateCard'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { RentalSheetState } from '@/rules/rentals/sheetView'
import { watchPath } from '@/rules/watch/watchPath'
import { billingActionLabel } from '@/rules/wallet/billingGuidance'
import { coinOfferUnavailableLabel, coinsPausedNotice } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import type { RentalSheetTarget } from '../RentalSheetTarget'

/**
 * Usual height of the sheet's content. The skeleton is as high, so that the sheet doesn't grow after loading.
 */
const SKELETON_HEIGHT = 254

interface RentalStateCardProps {
  view: RentalSheetState
  /** True when it is unknown whether coins were charged for the episode. */
  chargeUnknown: boolean
  target: RentalSheetTarget
  offer: AvailableCoinOffer | null
  /**
   * The viewer's access to the episode, from the work's details. Null if the episode has an offer, because
   * the details are then not needed.
   */
  access: Access | null
  loading: boolean
  onRetry: () => void
  onSupport: () => void
  onWatch: () => void
  onClose: () => void
  onLeave: (path: string) => void
}

/** Explains why the episode can't be rented, and offers what to do instead. */
export function RentalStateCard({
  view,
  chargeUnknown,
  target,
  offer,
  access,
  loading,
  onRetry,
  onSupport,
  onWatch,
  onClose,
  onLeave,
}: RentalStateCardProps) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const sayWallet = useWords(WALLET_TEXTS)
  // Empty if coins may have been charged.
  const notChargedText = chargeUnknown ? '' : COIN_ERROR_COPY.AUTO_RENT_NOT_CHARGED[locale]
  const reason = offer?.unavailableReason

  if (view === 'loading') {
    return (
      <SkeletonWhen when testID="sheet-loading">
        <View style={{ gap: theme.space[12], minHeight: SKELETON_HEIGHT }}>
          <Bone h={46} r={appRadius.card} />
          <Bone w="80%" h={14} />
          <Bone h={52} r={appRadius.pill} />
        </View>
      </SkeletonWhen>
    )
  }
  if (view === 'error') {
    return (
      <StateCard
        announce
        testID="sheet-load-error"
        title={say('notLoaded')}
        body={joinSentences(sayWallet('checkConnection'), notChargedText).trim()}
      >
        <CardButton testID="sheet-retry" busy={loading} onPress={onRetry}>
          {message(locale, 'rentalSheet.tryAgain')}
        </CardButton>
      </StateCard>
    )
  }
  if (view === 'verify') {
    const { playerTitle, verifyAction } = verificationWords(locale)
    // With `intent=rent`, the rental sheet opens after the verification.
    const intent = access?.priceCoins ? 'intent=rent&' : ''
    const next = encodeURIComponent(watchPath(target.episodeId))
    return (
      <StateCard testID="sheet-age-required" title={playerTitle}>
        <CardButton
          primary
          testID="sheet-verify-age"
          onPress={() => onLeave(`/verify-age?${intent}next=${next}`)}
        >
          {verifyAction}
        </CardButton>
      </StateCard>
    )
  }
  if (view === 'paused') {
    return (
      <StateCard testID="sheet-paused" title={sayWallet('pausedTitle')} body={coinsPausedNotice(locale)}>
        <CardButton testID="sheet-paused-support" onPress={onSupport}>
          {billingActionLabel('support', locale)}
        </CardButton>
      </StateCard>
    )
  }
  if (view === 'owned') {
    return (
      <StateCard testID="sheet-owned" title={say('alreadyYours')} body={notChargedText}>
        <CardButton primary testID="sheet-watch-now" onPress={onWatch}>
          {message(locale, 'ownership.watchNow7')}
        </CardButton>
      </StateCard>
    )
  }
  if (view !== 'unavailable') return null
  return (
    <StateCard
      testID="sheet-unavailable"
      title={message(locale, 'playerAccess.noPurchaseOption')}
      body={joinSentences(
        coinOfferUnavailableLabel(reason, locale) + fullStop(locale),
        notChargedText,
      ).trim()}
    >
      <CardButton
        testID="sheet-to-work"
        onPress={() => onLeave(`/work/${encodeURIComponent(target.workSlug)}`)}
      >
        {say('toSeries')}
      </CardButton>
      <CardButton onPress={onClose}>{message(locale, 'common.close')}</CardButton>
    </StateCard>
  )
}
