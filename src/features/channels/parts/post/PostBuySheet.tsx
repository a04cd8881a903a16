import { useRef, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { requestScope } from '@/client/api'
import { ask } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { errorMessage } from '@/copy/errorMessage'
import { COIN_ERROR_COPY } from '@/copy/errors/coins'
import { formatCount } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { LoadState } from '@/design/pieces/LoadState'
import { Failure } from '@/design/pieces/Failure'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { useInSight } from '@/design/sheet/useInSight'
import { kit, theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { postTextPlain } from '@/rules/channels/postTextRuns'
import { COINS_MISSING } from '@/rules/channels/postWords'
import type { PostCopy } from '../../usePostCopy'

type Sold = Pick<PublicChannelPost, 'id' | 'title' | 'coinPrice'>

interface PostBuySheetProps {
  post: Sold
  visible: boolean
  copy: PostCopy
  onClose: () => void
  /** Reads the post again: once it is paid for, it comes whole. */
  onReload: () => Promise<void>
}

/** An attempt whose answer got lost is repeated with the same key, and so never paid twice. */
async function buyPost({ id }: Sold, price: number, viewerId: string) {
  const intent = `post:${id}:${price}`
  const idempotencyKey = await intentKey(viewerId, intent)
  const purchase = await ask<'purchaseChannelPost'>(
    `/api/beta/channel-posts/${encodeURIComponent(id)}/purchase`,
    { method: 'POST', body: { idempotencyKey, expectedCoins: price }, expectedViewer: viewerId },
  )
  await clearIntent(viewerId, intent).catch(() => {}) // it is paid: an old key costs nothing
  return purchase
}

/** Whether the post belongs to the viewer after an attempt that seemed to fail; null when nobody can say. */
const isBought = ({ id }: Sold, viewerId: string) =>
  ask<'publicChannelPost'>(`/api/beta/channel-posts/${encodeURIComponent(id)}/public`, {
    expectedViewer: viewerId,
  }).then(
    ({ purchased }) => purchased === true,
    () => null,
  )

/** Sells the rest of a post for coins. */
export function PostBuySheet({ post, visible, copy, onClose, onReload }: PostBuySheetProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const toast = useToast()
  const wallet = useWallet(visible && viewer !== null)
  const [loading, setLoading] = useState(false)
  const [error, setError] = useState<string | null>(null)
  const buying = useRef(false)
  const seen = useInSight(visible)
  const price = post.coinPrice ?? 0
  const balance = wallet.data?.balance ?? null
  const missing = balance === null ? 0 : Math.max(0, price - balance)

  async function buy() {
    if (!viewer || balance === null || buying.current) return
    buying.current = true
    setLoading(true)
    setError(null)
    const session = requestScope.capture()
    let paid: number | null = null
    let failure: unknown = null
    let bought: boolean | null = null
    try {
      const purchase = await buyPost(post, price, viewer.id)
      paid = purchase.coins
    } catch (reason) {
      failure = reason
      bought = await isBought(post, viewer.id)
      if (bought) paid = price
    }
    /** It is nobody else's business. */
    if (!requestScope.accepts(session)) return
    if (paid !== null) {
      toast(copy.boughtFor(paid))
      onClose()
    } else {
      const sentence = errorMessage(failure, locale)
      setError(sentence)
      const charge = bought === null ? 'AUTO_RENT_UNCONFIRMED' : 'AUTO_RENT_NOT_CHARGED'
      if (!seen.current) toast(`${sentence} ${COIN_ERROR_COPY[charge][locale]}`)
    }
    /** The price may be another one now. */
    await Promise.all([wallet.reload(), onReload()])
    buying.current = false
    setLoading(false)
  }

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
        title={copy.readForCoins(price)}
        closeLabel={copy.close}
        onClose={onClose}
      />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[16] }]}>
        <LoadState state={wallet} />
        {balance !== null && (
          <SummaryCard>
            <SummaryRow label={copy.priceLabel} value={copy.coins(price)} tone="strong" />
            <SummaryRow label={message(locale, 'thanks.myCoins')} value={copy.coins(balance)} />
            {missing === 0 && (
              <SummaryRow
                label={message(locale, 'postScreen.afterBuying')}
                value={copy.coins(balance - price)}
              />
            )}
          </SummaryCard>
        )}
        {error && <Failure>{error}</Failure>}
        {balance !== null && missing === 0 && (
          <>
            <Text style={styles.note}>{copy.buyNote}</Text>
            <KButton
              size="l"
              variant="primary"
              testID="post-buy"
              loading={loading}
              disabled={wallet.data?.frozen === true}
              onPress={() => void buy()}
            >
              <Icon name="coins" size={kit.btn.l.icon} color={kit.primaryFg} />
              {copy.readForCoins(price)}
            </KButton>
          </>
        )}
        {missing > 0 && (
          <>
            <Text style={styles.note}>{formatCount(missing, COINS_MISSING, locale)}</Text>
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
