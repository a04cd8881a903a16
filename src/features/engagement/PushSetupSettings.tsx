import { useLocalSearchParams } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { theme, web } from '@/design/theme'
import { rewardLastDayLabel } from '@/rules/engagement/rewardExpiryLabel'
import { serviceDayKey } from '@/rules/engagement/serviceDayKey'
import { useMarkFirstContentShown } from './firstContent'
import { PushSetupButton } from './parts/PushSetupButton'
import { PromoNotificationSwitches } from './PromoNotificationSwitches'
import { usePushSetup, type PushSetup } from './usePushSetup'
import { useRewardTimeZone } from './useRewardTimeZone'

/** The account's notification choices, as a part of the notification settings. */
export function PushSetupSettings() {
  const { locale } = useVorda()
  const setup = usePushSetup()
  const wantsSheet = useLocalSearchParams().setup === '1'
  const loaded = Boolean(setup?.preferences)
  // Otherwise, the preferences would load late when the app opens on this page.
  useMarkFirstContentShown()

  const hasOpened = useRef(false)
  const openOnce = useEffectEvent(() => {
    if (hasOpened.current) return
    hasOpened.current = true
    setup?.show()
  })
  useEffect(() => {
    if (wantsSheet && loaded) openOnce()
  }, [wantsSheet, loaded])

  if (!setup) return null
  const { preferences, loading, error, reload } = setup
  return (
    <PagePart
      ready={preferences !== null || !loading}
      skeleton={<PreferencesSkeleton />}
      style={styles.section}
    >
      {preferences ? (
        <Preferences setup={setup} preferences={preferences} />
      ) : (
        <>
          <Copy spoken>{error}</Copy>
          <PushSetupButton onPress={() => void reload()}>
            {message(locale, 'pushSetup.retry')}
          </PushSetupButton>
        </>
      )}
    </PagePart>
  )
}

/**
 * The skeleton of the settings. It is as high as the settings of a viewer who has not chosen yet, because
 * those take the most space.
 */
function PreferencesSkeleton() {
  const { locale } = useVorda()
  const text = (key: PlainMessageKey) => message(locale, key)
  const loadingSwitch = { checked: null, onChange: () => {} }
  return (
    <View style={styles.section}>
      <Bone h={4 * appText.label.lineHeight} />
      <Bone h={appSize.button.m} r={appRadius.pill} />
      <SettingSwitch
        {...loadingSwitch}
        label={text('pushSetup.interestConsent')}
        description={text('pushSetup.interestHelp')}
      />
      <View style={styles.group}>
        <Text style={styles.title}>{text('pushSetup.promoGroup')}</Text>
        <SettingSwitch
          {...loadingSwitch}
          label={text('pushSetup.discoveryConsent')}
          description={text('pushSetup.discoveryHelp')}
        />
        <SettingSwitch
          {...loadingSwitch}
          label={text('pushSetup.night')}
          description={text('pushSetup.nightHelp')}
        />
      </View>
      <Text style={styles.note}>{text('pushSetup.withdraw')}</Text>
      <Bone h={appSize.button.m} r={appRadius.pill} />
    </View>
  )
}

interface PreferencesProps {
  setup: PushSetup
  preferences: NonNullable<PushSetup['preferences']>
}

function Preferences({ setup, preferences }: PreferencesProps) {
  const { locale } = useVorda()
  const text = (key: PlainMessageKey) => message(locale, key)
  const { busy, error, update, show } = setup
  const { interestEnabled, discoveryEnabled, nightEnabled, discoveryConsentAt, completedAt, reward } =
    preferences
  const discoveryHelp = [text('pushSetup.discoveryHelp')]
  if (discoveryConsentAt) discoveryHelp.push(serviceDayKey(discoveryConsentAt))
  return (
    <View testID="push-setup-settings" style={styles.section}>
      {!completedAt && (
        <>
          <Text testID="push-settings-migration" style={styles.note}>
            {text('pushSetup.migrationNotice')}
          </Text>
          <PushSetupButton
            variant="secondary"
            testID="push-settings-decline-all"
            busy={busy}
            disabled={busy}
            onPress={() => void update({ discoveryEnabled: false, nightEnabled: false })}
          >
            {text('pushSetup.declineAll')}
          </PushSetupButton>
          {/* With a reward, the button at the end opens the same sheet. */}
          {!reward.enabled && (
            <PushSetupButton testID="push-settings-setup" disabled={busy} onPress={show}>
              {text('pushSetup.save')}
            </PushSetupButton>
          )}
        </>
      )}
      <SettingSwitch
        testID="push-settings-interest"
        label={text('pushSetup.interestConsent')}
        description={text('pushSetup.interestHelp')}
        checked={interestEnabled}
        disabled={busy}
        onChange={on => void update({ interestEnabled: on })}
      />
      <PromoNotificationSwitches testID="push-settings-promo">
        <Text accessibilityRole="header" style={styles.title}>
          {text('pushSetup.promoGroup')}
        </Text>
        <SettingSwitch
          testID="push-settings-discovery"
          label={text('pushSetup.discoveryConsent')}
          description={discoveryHelp}
          checked={discoveryEnabled}
          disabled={busy}
          onChange={on => void update({ discoveryEnabled: on })}
        />
        <SettingSwitch
          testID="push-settings-night"
          label={text('pushSetup.night')}
          description={text('pushSetup.nightHelp')}
          checked={nightEnabled}
          disabled={busy || !(interestEnabled || discoveryEnabled)}
          onChange={on => void update({ nightEnabled: on })}
        />
      </PromoNotificationSwitches>
      {error && <ErrorText>{error}</ErrorText>}
      <Text style={styles.note}>{text('pushSetup.withdraw')}</Text>
      {reward.enabled && !reward.claimed && (
        <PushSetupButton testID="push-settings-reward" disabled={busy} onPress={show}>
          {message(locale, 'pushSetup.nudge', { coins: reward.coins })}
        </PushSetupButton>
      )}
      {reward.expiresAt && <RewardExpiry expiresAt={reward.expiresAt} />}
    </View>
  )
}

function RewardExpiry({ expiresAt }: { expiresAt: string }) {
  const { locale } = useVorda()
  const zone = useRewardTimeZone()
  if (zone === null) return null
  const date = rewardLastDayLabel(expiresAt, locale, zone, 'numeric')
  return <Text style={styles.note}>{message(locale, 'pushSetup.rewardExpires', { date })}</Text>
}

const styles = StyleSheet.create({
  section: { gap: theme.space[14] },
  note: { ...appText.label, color: web.text2 },
  group: { gap: theme.space[4] },
  title: { ...appText.titleSm, color: web.text1 },
})
