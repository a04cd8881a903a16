import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useWallet } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { APP_LOGIN_REWARD_COINS } from '@/contract/pushAndRewards'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KStatusMark, statusMarkIcon } from '@/design/kit/KStatusMark'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { goTo } from '@/design/navigation/goTo'
import { LiveRegion } from '@/design/pieces/LiveText'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import { REWARD_TEXTS } from '@/rules/engagement/rewardTexts'
import { useAppFirstLoginReward, type AppFirstLoginReward } from '../useAppFirstLoginReward'
import type { HomeRewardPrompt } from './useHomePrompts'

const BUSY_PHASES: readonly string[] = ['idle', 'checking', 'claiming']

type Destination = '/coins' | '/app-reward'

/** Shows whether the viewer got the coins for the first sign-in in the app. */
export function AppLoginRewardSheet({ prompt }: { prompt: HomeRewardPrompt }) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const { state, pendingNotice, retry } = useAppFirstLoginReward()
  // Keeps the balance loaded until the sheet has closed. `pendingNotice` alone isn't enough, because it
  // becomes false a moment before `visible`.
  const needsWallet = pendingNotice || prompt.visible
  const wallet = useWallet(needsWallet && state.status?.claimed === true && viewer !== null)
  // The page to open after the sheet has closed, if the same viewer is still signed in.
  const [next, setNext] = useState<{ viewerId: string; path: Destination } | null>(null)
  function leaveFor(path: Destination) {
    if (viewer) setNext({ viewerId: viewer.id, path })
    prompt.close()
  }
  function handleHidden() {
    setNext(null)
    if (next && next.viewerId === viewer?.id) goTo(next.path)
  }
  return (
    <BottomSheet
      testID="app-reward-sheet"
      visible={prompt.visible}
      unprompted
      onClose={prompt.close}
      onShown={prompt.onShown}
      onHidden={handleHidden}
      closeLabel={message(locale, 'common.close')}
      style={styles.sheet}
    >
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[16] }]}>
        {/* `BottomSheet` keeps the props of its content unchanged while it slides out. `RewardStatus` gets
            all its data as props, so its text doesn't change during this time. */}
        <RewardStatus
          state={state}
          wallet={wallet}
          retry={retry}
          close={prompt.close}
          closeAndOpen={leaveFor}
        />
      </SheetScrollView>
    </BottomSheet>
  )
}

interface RewardStatusProps extends Pick<AppFirstLoginReward, 'state' | 'retry'> {
  wallet: ReturnType<typeof useWallet>
  close: () => void
  closeAndOpen: (path: Destination) => void
}

function RewardStatus({ state, wallet, retry, close, closeAndOpen }: RewardStatusProps) {
  const { locale } = useVorda()
  const say = useWords(REWARD_TEXTS)
  const { phase, status } = state
  const coins = status?.coins ?? APP_LOGIN_REWARD_COINS

  if (status?.claimed) {
    return (
      <>
        <Head icon="gift" title={say('added', { coins })} body={message(locale, 'appReward.receivedBody')} />
        <Receipt coins={coins} expiresAt={status.expiresAt} wallet={wallet} />
        <Actions
          label={message(locale, 'library.exploreStories')}
          // The sheet covers the home page, where the stories are.
          onPress={close}
          otherLabel={message(locale, 'appReward.viewMyCoins')}
          otherIsLink
          onOther={() => closeAndOpen('/coins')}
        />
      </>
    )
  }
  const laterProps = { otherLabel: message(locale, 'appReward.checkLater'), onOther: close }
  const retryLabel = message(locale, 'appReward.checkAgain')
  if (BUSY_PHASES.includes(phase)) {
    return (
      <>
        <Head title={say('adding')} body={message(locale, 'appReward.checkingBody')} />
        {/* While `busy`, the first button ignores presses. */}
        <Actions label={retryLabel} busy onPress={close} {...laterProps} />
      </>
    )
  }
  // The viewer must sign out and in again, which `/app-reward` offers.
  const needsSignIn = phase === 'relogin'
  return (
    <>
      <Head icon="info" title={say(needsSignIn ? 'signInForIt' : 'notConfirmed')} body={say('onlyOnce')} />
      {needsSignIn ? (
        <Actions label={say('signInAgain')} onPress={() => closeAndOpen('/app-reward')} {...laterProps} />
      ) : (
        <Actions label={retryLabel} onPress={() => void retry()} {...laterProps} />
      )}
    </>
  )
}

interface HeadProps {
  /** Without an icon, a spinner is shown. */
  icon?: 'gift' | 'info'
  title: string
  body: string
}

const Head = ({ icon, title, body }: HeadProps) => (
  <LiveRegion kind="state" words={`${title} ${body}`} style={styles.head}>
    <KStatusMark tone="neutral">
      {icon ? (
        <Icon name={icon} {...statusMarkIcon('neutral')} />
      ) : (
        <Spinner diameter={28} color={web.text1} />
      )}
    </KStatusMark>
    <DialogTitle testID="app-reward-sheet-title" style={styles.title}>
      {title}
    </DialogTitle>
    <Text style={styles.words}>{body}</Text>
  </LiveRegion>
)

interface ReceiptProps extends Pick<RewardStatusProps, 'wallet'> {
  coins: number
  expiresAt: string | null
}

function Receipt({ coins, expiresAt, wallet }: ReceiptProps) {
  const { locale } = useVorda()
  const say = useWords(REWARD_TEXTS)
  const zone = wallet.data?.rewardTimeZone
  const expiry = expiresAt && zone ? rewardExpiryLabel(expiresAt, locale, zone) : null
  return (
    <View style={styles.receipt}>
      <SummaryCard testID="app-reward-sheet-receipt">
        <SummaryRow
          tone="strong"
          label={message(locale, 'appReward.firstAppLoginReward')}
          badge={<CoinGlyph size={16} />}
          value={`+${formatNumber(coins, locale)}`}
        />
        <SummaryDivider />
        <SummaryRow
          label={message(locale, 'appReward.useBy')}
          value={expiry ?? message(locale, 'appReward.expiryInMyCoins')}
          valueTestID="app-reward-sheet-expiry"
        />
      </SummaryCard>
      <Text style={styles.note}>{say('sevenDays')}</Text>
    </View>
  )
}

interface ActionsProps {
  label: string
  onPress: () => void
  busy?: boolean
  /** The text of the second button, which calls `onOther`. */
  otherLabel: string
  /** True when `onOther` opens a page. The second button then looks like a link, and is announced as one. */
  otherIsLink?: boolean
  onOther: () => void
}

const Actions = ({
  label,
  onPress,
  busy = false,
  otherLabel,
  otherIsLink = false,
  onOther,
}: ActionsProps) => (
  <View style={styles.actions}>
    <KButton size="l" variant="primary" testID="app-reward-sheet-primary" loading={busy} onPress={onPress}>
      {label}
    </KButton>
    <KTextButton
      size="m"
      underline={otherIsLink}
      accessibilityRole={otherIsLink ? 'link' : 'button'}
      testID="app-reward-sheet-secondary"
      layout={styles.other}
      onPress={onOther}
    >
      {otherLabel}
    </KTextButton>
  </View>
)

const styles = StyleSheet.create({
  sheet: { maxHeight: '92%', paddingHorizontal: web.gutter },
  body: { gap: theme.space[20] },
  head: { alignItems: 'center', gap: theme.space[10] },
  title: { ...appText.headline, color: web.text1, textAlign: 'center' },
  words: { ...appText.body, maxWidth: '100%', color: web.text2, textAlign: 'center' },
  receipt: { gap: theme.space[8] },
  note: { ...appText.caption, color: web.text3, textAlign: 'center' },
  actions: { gap: theme.space[8] },
  other: { alignSelf: 'center', paddingVertical: theme.space[10] },
})
