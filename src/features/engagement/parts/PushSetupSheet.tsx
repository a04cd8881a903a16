import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { ErrorText } from '@/design/pieces/ErrorText'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { LiveText } from '@/design/pieces/LiveText'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import { rewardLastDayLabel } from '@/rules/engagement/rewardExpiryLabel'
import { usePush } from '../usePush'
import { usePushSetup, type PushSetup } from '../usePushSetup'
import { useRewardTimeZone } from '../useRewardTimeZone'
import { PushSetupButton } from './PushSetupButton'

/**
 * Asks whether the viewer wants news about new works. Either answer earns the reward, if there is one. After
 * a yes, the phone's permission dialog may follow.
 */
export function PushSetupSheet() {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const setup = usePushSetup()
  if (!setup) return null
  const { open, stage, busy, loading, error, preferences } = setup
  const choosing = stage === 'choices'
  return (
    <BottomSheet
      testID="push-setup-sheet"
      visible={open}
      onClose={setup.close}
      onHidden={setup.hidden}
      locked={busy}
      closeLabel={message(locale, 'pushSetup.close')}
      style={styles.sheet}
    >
      <SheetHeader
        title={choosing && preferences ? message(locale, 'pushSetup.discoveryAskTitle') : undefined}
        closeLabel={message(locale, 'pushSetup.close')}
        closeTestID="push-setup-close"
        closeDisabled={busy}
        onClose={setup.close}
      />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[20] }]}>
        {loading && (
          <LiveText kind="news" style={styles.words}>
            {message(locale, 'pushSetup.loading')}
          </LiveText>
        )}
        {choosing && preferences && <Question preferences={preferences} />}
        {error && <ErrorText testID="push-setup-error">{error}</ErrorText>}
        {choosing && !preferences && !loading && (
          <PushSetupButton onPress={() => void setup.reload()}>
            {message(locale, 'pushSetup.retry')}
          </PushSetupButton>
        )}
        {choosing && preferences && <Choices setup={setup} />}
        {!choosing && <Outcome setup={setup} />}
      </SheetScrollView>
    </BottomSheet>
  )
}

function Question({ preferences }: { preferences: NonNullable<PushSetup['preferences']> }) {
  const { locale } = useVorda()
  const { interestEnabled, reward } = preferences
  return (
    <>
      <Text style={styles.words}>
        {message(locale, interestEnabled ? 'pushSetup.discoveryAskBody' : 'pushSetup.discoveryAskBodyOff')}
      </Text>
      {reward.enabled && !reward.claimed && (
        <View testID="push-setup-reward-note" style={styles.reward}>
          <CoinGlyph size={16} />
          <Text style={styles.rewardWords}>
            {message(locale, 'pushSetup.rewardEither', { coins: reward.coins, days: reward.validDays })}
          </Text>
        </View>
      )}
      <Text testID="push-setup-confirm-consent" style={styles.small}>
        {message(locale, 'pushSetup.acceptConsent')}
      </Text>
    </>
  )
}

function Choices({ setup: { busy, loading, confirmAll, save } }: { setup: PushSetup }) {
  const { locale } = useVorda()
  // The pressed button, which shows that it is busy.
  const [pressedButton, setPressedButton] = useState<'accept' | 'decline' | null>(null)
  return (
    <View style={styles.actions}>
      <PushSetupButton
        testID="push-setup-confirm-all"
        busy={busy && pressedButton === 'accept'}
        disabled={busy || loading}
        onPress={() => {
          setPressedButton('accept')
          void confirmAll()
        }}
      >
        {message(locale, 'pushSetup.accept')}
      </PushSetupButton>
      <PushSetupButton
        variant="secondary"
        testID="push-setup-save"
        busy={busy && pressedButton === 'decline'}
        disabled={busy || loading}
        onPress={() => {
          setPressedButton('decline')
          void save({ discoveryEnabled: false })
        }}
      >
        {message(locale, 'pushSetup.decline')}
      </PushSetupButton>
    </View>
  )
}

function Outcome({ setup }: { setup: PushSetup }) {
  const { locale } = useVorda()
  const push = usePush()
  const { preferences, stage, busy, askOnClose, notice } = setup
  const reward = preferences?.reward
  const coins = reward?.coins ?? 0
  const isRewardDue = stage === 'rewardError'
  const wantsNews = preferences?.interestEnabled || preferences?.discoveryEnabled
  // With `askOnClose`, the phone's permission dialog opens after this sheet anyway.
  const phoneOff = !isRewardDue && wantsNews && push?.permission !== 'granted' && !askOnClose
  return (
    <>
      {isRewardDue ? (
        <>
          <DialogTitle style={styles.title}>{message(locale, 'pushSetup.saved')}</DialogTitle>
          <LiveText testID="push-setup-reward-error" style={styles.words}>
            {message(locale, 'pushSetup.rewardRetry')}
          </LiveText>
          <PushSetupButton
            testID="push-setup-claim"
            busy={busy}
            disabled={busy}
            onPress={() => void setup.claim()}
          >
            {message(locale, 'pushSetup.claim', { coins })}
          </PushSetupButton>
        </>
      ) : (
        <View style={styles.success}>
          {reward?.claimed && <CoinGlyph size={56} />}
          <DialogTitle style={[styles.title, styles.centred]}>
            {reward?.claimed
              ? message(locale, 'pushSetup.rewardReceived', { coins })
              : message(locale, 'pushSetup.saved')}
          </DialogTitle>
          {reward?.expiresAt && <UsableUntil expiresAt={reward.expiresAt} />}
        </View>
      )}
      {phoneOff && (
        <Notice
          testID="push-setup-phone-off"
          mark={<Icon name="bell" size={18} color={web.text1} />}
          action={
            <KButton size="s" variant="primary" testID="push-setup-enable" onPress={setup.enable}>
              {message(locale, 'pushSetup.turnOn')}
            </KButton>
          }
        >
          {message(locale, 'pushSetup.phoneOff')}
        </Notice>
      )}
      {!isRewardDue && (
        <PushSetupButton testID="push-setup-done" disabled={busy} onPress={setup.close}>
          {message(locale, 'pushSetup.ok')}
        </PushSetupButton>
      )}
      {/* Not announced to screen readers, because they have already read a toast with the same text. */}
      {notice && (
        <Text testID="push-setup-result-notice" style={[styles.small, !isRewardDue && styles.centred]}>
          {notice}
        </Text>
      )}
    </>
  )
}

function UsableUntil({ expiresAt }: { expiresAt: string }) {
  const { locale } = useVorda()
  const zone = useRewardTimeZone()
  // An empty line keeps the height until the time zone is known.
  if (zone === null) return <Text style={styles.words}> </Text>
  return (
    <LiveText kind="news" testID="push-setup-receipt" style={[styles.words, styles.centred]}>
      {message(locale, 'pushSetup.rewardUntil', { date: rewardLastDayLabel(expiresAt, locale, zone) })}
    </LiveText>
  )
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '90%', paddingHorizontal: web.gutter },
  body: { gap: theme.space[16], paddingTop: theme.space[12] },
  title: { ...appText.headline, color: web.text1 },
  centred: { textAlign: 'center' },
  words: { ...appText.body, color: web.text2 },
  small: { ...appText.caption, color: web.text3 },
  reward: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  rewardWords: { ...appText.labelMedium, flex: 1, color: web.text1 },
  actions: { gap: theme.space[8] },
  success: { alignItems: 'center', gap: theme.space[12] },
})
