import { StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { sessionRequestScope } from '@/client/api'
import { isUnanswered } from '@/client/http/ClientError'
import { toCoinPaymentError } from '@/client/toCoinPaymentError'
import { updateCachedData } from '@/client/load/updateCachedData'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { PublicChannelPost } from '@/contract/posts'
import { errorMessage } from '@/copy/errorMessage'
import { COIN_ERROR_COPY } from '@/copy/errors/coins'
import { formatCount } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { LoadState } from '@/design/pieces/LoadState'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { kit, theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { postTextPlain } from '@/rules/channels/postTextRuns'
import { COINS_MISSING_FORMS, UNCERTAIN_PURCHASE_TEXTS } from '@/rules/channels/postWords'
import { recordOf } from '@/rules/recordOf'
import type { PostCopy } from '../../usePostCopy'
import { buyPost } from './buyPost'

type SoldPost = Pick<PublicChannelPost, 'id' | 'title' | 'coinPrice'>

/** Matches the request that loads a single post. */
const SINGLE_POST_READS = /\/channel-posts\/[^/]+\/public(?:\?|$)/

interface PostBuySheetProps {
  post: SoldPost
  visible: boolean
  copy: PostCopy
  /**
   * Price of a purchase whose result is unknown, otherwise null. Until the result is known, the viewer can
   * only repeat that purchase.
   */
  unconfirmedPrice: number | null
  onUnconfirmedPrice: (price: number | null) => void
  onClose: () => void
  /**
   * Called after each attempt, successful or not. Reloads the post, which then contains its paid part if the
   * purchase succeeded.
   */
  onBought: () => Promise<void>
}

/** The sheet where a viewer buys the rest of a post with coins. */
export function PostBuySheet({
  post,
  visible,
  copy,
  onClose,
  onBought: reloadPost,
  unconfirmedPrice,
  onUnconfirmedPrice,
}: PostBuySheetProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const toast = useToast()
  const wallet = useWallet(visible && viewer !== null)
  const { busy, error, run } = useAction()
  const visibleRef = useVisibleRef(visible)
  const say = useWords(UNCERTAIN_PURCHASE_TEXTS)
  // True when an earlier purchase may have succeeded. The viewer can then only repeat it, at its price.
  const isUnconfirmed = unconfirmedPrice !== null
  const price = unconfirmedPrice ?? post.coinPrice ?? 0
  const balance = wallet.data?.balance ?? null
  const missingCoins = balance === null ? 0 : Math.max(0, price - balance)
  const canBuy = !isUnconfirmed && balance !== null && missingCoins === 0

  const buy = () =>
    run(async () => {
      if (!viewer || (balance === null && !isUnconfirmed)) return // a repeated purchase needs no balance
      const session = sessionRequestScope.capture()
      const result = await buyPost(post, price, viewer.id).catch((reason: unknown) => ({ reason }))
      // If another viewer has signed in during the request, they must not see its result.
      if (!sessionRequestScope.accepts(session)) return
      const isPaid = typeof result === 'number'
      const failure = isPaid ? null : toCoinPaymentError(result.reason)
      const isResultUnknown = !isPaid && isUnanswered(result.reason)
      onUnconfirmedPrice(isResultUnknown ? price : null)
      if (isPaid) {
        // Updates the cached post, so that the viewer isn't asked to pay again if reloading the post fails.
        updateCachedData(SINGLE_POST_READS, data => {
          const cachedPost = recordOf(data)
          return cachedPost?.id === post.id ? { ...cachedPost, purchased: true } : data
        })
        toast(copy.boughtFor(result))
        onClose()
      } else if (!visibleRef.current) {
        // The sheet would show the error, but the viewer has closed it.
        const notChargedText = isResultUnknown ? '' : ` ${COIN_ERROR_COPY.AUTO_RENT_NOT_CHARGED[locale]}`
        toast(errorMessage(failure, locale) + notChargedText)
      }
      // Shows the paid part of the post or, after a failure, its current price.
      await reloadPost()
      if (failure) throw failure
    })

  return (
    <BottomSheet
      testID="post-buy-sheet"
      visible={visible}
      onClose={onClose}
      closeLabel={copy.close}
      style={{ maxHeight: '90%', paddingHorizontal: web.gutter }}
    >
      <SheetHeader
        eyebrow={postTextPlain(post.title || copy.channelNews)}
        title={isUnconfirmed ? say('check') : copy.readForCoins(price)}
        closeLabel={copy.close}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[16] }]}>
        {!isUnconfirmed && <LoadState state={wallet} />}
        {!isUnconfirmed && balance !== null && (
          <SummaryCard>
            <SummaryRow label={copy.priceLabel} value={copy.coins(price)} tone="strong" />
            <SummaryRow label={message(locale, 'thanks.myCoins')} value={copy.coins(balance)} />
            {missingCoins === 0 && (
              <SummaryRow
                label={message(locale, 'postScreen.afterBuying')}
                value={copy.coins(balance - price)}
              />
            )}
          </SummaryCard>
        )}
        {error && <ErrorText>{error}</ErrorText>}
        {isUnconfirmed && (
          <>
            <Text style={styles.note}>{say('same')}</Text>
            <KButton
              size="l"
              variant="primary"
              testID="post-buy-check"
              loading={busy}
              onPress={() => void buy()}
            >
              {say('check')}
            </KButton>
          </>
        )}
        {canBuy && (
          <>
            <Text style={styles.note}>{copy.buyNote}</Text>
            <KButton
              size="l"
              variant="primary"
              testID="post-buy"
              loading={busy}
              disabled={wallet.data?.frozen === true}
              onPress={() => void buy()}
            >
              <CoinGlyph size={16} color={kit.primaryFg} />
              {copy.readForCoins(price)}
            </KButton>
          </>
        )}
        {!isUnconfirmed && missingCoins > 0 && (
          <>
            <Text style={styles.note}>{formatCount(missingCoins, COINS_MISSING_FORMS, locale)}</Text>
            <KButton
              size="l"
              variant="brand"
              onPress={() => {
                onClose()
                goTo('/coins')
              }}
            >
              {message(locale, 'postScreen.topUpCoins')}
            </KButton>
          </>
        )}
      </SheetScrollView>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  body: { gap: theme.space[16], paddingTop: theme.space[16] },
  note: { ...appText.label, color: web.text2 },
})
