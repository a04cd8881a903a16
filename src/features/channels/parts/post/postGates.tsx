import { StyleSheet, Text, View } from 'react-native'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { PublicChannelPost } from '@/contract/posts'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { goTo } from '@/design/navigation/goTo'
import { kit, theme, web } from '@/design/theme'
import { signInPath } from '@/rules/auth/signInPath'
import { UNCERTAIN_PURCHASE_TEXTS } from '@/rules/channels/postWords'
import type { PostCopy } from '../../usePostCopy'

const postPath = (id: string) => `/post/${encodeURIComponent(id)}`

/** Shown instead of a post that only verified adults may read. Links to the age check. */
export function AgeGate({ id, copy }: { id: string; copy: PostCopy }) {
  const { locale } = useVorda()
  return (
    <KCard outline pad="l">
      <View style={styles.column}>
        <View style={[styles.mark, styles.age]}>
          <Text style={styles.ageText}>19</Text>
        </View>
        <Text style={styles.title}>{copy.adultOnly}</Text>
        <KLinkButton
          variant="primary"
          href={`/verify-age?next=${encodeURIComponent(postPath(id))}`}
          layout={styles.button}
        >
          {message(locale, 'postScreen.verifyAge')}
        </KLinkButton>
      </View>
    </KCard>
  )
}

interface LockCardProps {
  post: PublicChannelPost
  copy: PostCopy
  /** True when the result of a purchase is unknown. The button then checks that result. */
  unconfirmed: boolean
  onBuy: () => void
}

/** Shown below the free part of a paid post, with the button to buy the rest. */
export function LockCard({ post, copy, unconfirmed, onBuy }: LockCardProps) {
  const say = useWords(UNCERTAIN_PURCHASE_TEXTS)
  const { viewer } = useVorda()
  const { data: wallet } = useWallet(viewer !== null)
  const price = post.coinPrice ?? 0
  // Non-breaking spaces keep the price on one line.
  const heading = copy.coinsFromHere(price).replaceAll(/(\d) /g, '$1\u00a0')
  return (
    <View style={styles.ending}>
      <Text style={styles.fade}>{copy.fadeHint}</Text>
      <KCard outline pad="l">
        <View style={styles.column}>
          <View style={[styles.mark, styles.coin]}>
            <CoinGlyph size={26} />
          </View>
          <Text style={styles.title}>{heading}</Text>
          <Text style={styles.note}>{unconfirmed ? say('same') : copy.buyNote}</Text>
          <KButton
            variant="primary"
            testID="post-unlock"
            onPress={() => (viewer ? onBuy() : goTo(signInPath(postPath(post.id))))}
            layout={styles.button}
          >
            {!unconfirmed && <CoinGlyph size={16} color={kit.primaryFg} />}
            {unconfirmed ? say('check') : copy.readForCoins(price)}
          </KButton>
          {/* The line is empty while the balance loads, so that nothing moves. */}
          {viewer && <Text style={styles.balance}>{wallet ? copy.myCoins(wallet.balance) : ' '}</Text>}
        </View>
      </KCard>
    </View>
  )
}

const styles = StyleSheet.create({
  ending: { gap: theme.space[16], marginTop: -theme.space[4] },
  fade: { ...appText.label, color: web.text3, textAlign: 'center' },
  column: { alignItems: 'center', gap: theme.space[10], paddingVertical: theme.space[8] },
  mark: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    marginBottom: theme.space[4],
  },
  age: { borderWidth: 2, borderColor: web.brandText },
  ageText: { ...appText.title, color: web.brandText },
  coin: { backgroundColor: kit.tonalBg },
  title: { ...appText.title, color: web.text1, textAlign: 'center' },
  note: { ...appText.label, color: web.text2, textAlign: 'center' },
  button: { marginTop: theme.space[8] },
  balance: { ...appText.caption, color: web.text3 },
})
