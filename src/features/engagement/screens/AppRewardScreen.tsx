import { router, useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { APP_LOGIN_REWARD_COINS } from '@/contract/pushAndRewards'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { goTo } from '@/design/navigation/goTo'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { LiveText } from '@/design/pieces/LiveText'
import { useAction } from '@/design/pieces/useAction'
import { Screen } from '@/design/screen/Screen'
import { theme, web } from '@/design/theme'
import { useSignOut } from '@/features/auth/useSignOut'
import { href } from '@/platform/links'
import { signInPath } from '@/rules/auth/signInPath'
import { REWARD_TEXTS } from '@/rules/engagement/rewardTexts'
import { useMarkFirstContentShown } from '../firstContent'
import { RewardButton } from '../parts/RewardButton'
import { RewardReceipt } from '../parts/RewardReceipt'
import { useAppFirstLoginReward } from '../useAppFirstLoginReward'

const SIGN_IN = signInPath('/app-reward')

/** Explains the coins for the first sign-in in the app, and shows whether the viewer has them. */
export function AppRewardScreen() {
  const { viewer, ready, locale } = useVorda()
  const say = useWords(REWARD_TEXTS)
  const { state, refresh } = useAppFirstLoginReward()
  const { phase, status } = state
  const checking = phase === 'checking' || phase === 'claiming'
  // Undefined until the viewer is known, and empty for a guest.
  const viewerId = ready ? (viewer?.id ?? '') : undefined
  const requestsSettled = useRequestsSettled([{ loading: checking }], viewerId)
  // Otherwise, the reward would load late when the app opens on this page.
  useMarkFirstContentShown()
  useFocusEffect(useCallback(() => void refresh(), [refresh]))
  return (
    <Screen testID="app-reward-screen">
      <AppFirstLoginRewardCard />
      {requestsSettled && !status?.claimed && (
        <>
          <KCard outline>
            <View style={styles.card}>
              <Text accessibilityRole="header" style={styles.heading}>
                {message(locale, 'appReward.rewardConditions')}
              </Text>
              <Copy muted>{message(locale, 'appReward.terms')}</Copy>
              <Copy muted>{say('expiryTerms')}</Copy>
            </View>
          </KCard>
          <KTextButton
            underline
            accessibilityRole="link"
            testID="app-reward-home"
            layout={styles.home}
            onPress={() => router.replace('/')}
          >
            {message(locale, 'common.browseStories')}
          </KTextButton>
        </>
      )}
    </Screen>
  )
}

function AppFirstLoginRewardCard() {
  const { state, refresh } = useAppFirstLoginReward()
  const { phase, status } = state
  if (!status?.claimed) return <StatusCard />
  return (
    <RewardReceipt
      status={status}
      checking={phase === 'checking'}
      refreshFailed={phase === 'error' || phase === 'relogin'}
      onRetry={() => void refresh()}
    />
  )
}

function StatusCard() {
  const { viewer, ready, locale } = useVorda()
  const say = useWords(REWARD_TEXTS)
  const { enabled, state, retry } = useAppFirstLoginReward()
  const { phase, status } = state
  const signOut = useSignOut()
  const signOutAction = useAction()
  const busy = !ready || phase === 'checking' || phase === 'claiming'

  function title() {
    if (ready && !enabled) return message(locale, 'appReward.unavailableTitle')
    if (busy) return phase === 'claiming' ? say('adding') : message(locale, 'appReward.checkingTitle')
    // These two titles show only if `claimed` is still false in the status that the claim returns.
    if (phase === 'granted') return say('added', { coins: status?.coins ?? APP_LOGIN_REWARD_COINS })
    if (phase === 'already-claimed') return say('alreadyReceived')
    if (phase === 'relogin') return say('signInInApp')
    if (phase === 'error') return say('notConfirmed')
    // `signInTitle` is for guests. Viewers whose account will be deleted also see it, because they get no
    // reward.
    return phase === 'unavailable' ? say('notEligible') : message(locale, 'appReward.signInTitle')
  }
  const signInAgain = () =>
    signOutAction.run(signOut, isSignedOut => isSignedOut && router.replace(href(SIGN_IN)))
  return (
    <KCard outline testID="app-reward-card">
      <View style={styles.card}>
        <View style={styles.titleRow}>
          {busy && <Spinner diameter={20} color={web.text2} />}
          <LiveText kind="state" accessibilityRole="header" testID="app-reward-status" style={styles.title}>
            {title()}
          </LiveText>
        </View>
        {enabled && <Copy muted>{say('sameAccount')}</Copy>}
        {enabled && ready && !viewer && (
          <RewardButton testID="app-reward-sign-in" label={say('signIn')} onPress={() => goTo(SIGN_IN)} />
        )}
        {phase === 'error' && (
          <RewardButton
            testID="app-reward-retry"
            label={message(locale, 'appReward.checkAgain')}
            onPress={() => void retry()}
          />
        )}
        {phase === 'relogin' && (
          <RewardButton
            testID="app-reward-relogin"
            label={say('signOutAndIn')}
            busy={signOutAction.busy}
            onPress={() => void signInAgain()}
          />
        )}
        {signOutAction.error && <ErrorText>{say('signOutFailed')}</ErrorText>}
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  card: { gap: theme.space[12] },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10] },
  title: { ...appText.headline, flex: 1, minWidth: 0, color: web.text1 },
  heading: { ...appText.titleSm, color: web.text1 },
  home: { alignSelf: 'center', paddingVertical: theme.space[10] },
})
