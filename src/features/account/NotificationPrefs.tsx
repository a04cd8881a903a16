import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { LiveText } from '@/design/pieces/LiveText'
import { useAction } from '@/design/pieces/useAction'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { PromoNotificationSwitches } from '@/features/engagement/PromoNotificationSwitches'
import { PushSetupSettings } from '@/features/engagement/PushSetupSettings'
import { PushUnavailableError, usePush, type PushControls } from '@/features/engagement/usePush'
import { nightConsentSwitch, promoConsentSwitch } from '@/rules/account/consentSwitches'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'
import { AccountNotificationPrefs } from './parts/AccountNotificationPrefs'

/**
 * The notification settings: whether this phone allows notifications, and which ones the viewer wants. A
 * guest's choices apply to this phone only.
 */
export function NotificationPrefs() {
  const { viewer } = useVorda()
  return (
    <View testID="notification-prefs" style={styles.block}>
      {viewer ? <ViewerPrefs key={viewer.id} /> : <LegacyDevicePrefs />}
    </View>
  )
}

/**
 * Asks whether the app may send notifications. The app can ask this only once, so later presses open the
 * phone's settings.
 */
function toggleNotifications(push: PushControls | null) {
  if (push?.permission === 'undetermined') push.showPrompt()
  else push?.openSystemSettings()
}

function ViewerPrefs() {
  const { locale } = useVorda()
  const push = usePush()
  return (
    <>
      {push?.permission === 'denied' && (
        <Text style={styles.warning}>{message(locale, 'pushSetup.blocked')}</Text>
      )}
      <SettingSwitch
        testID="notification-permission"
        label={message(locale, 'pushSetup.device')}
        checked={push?.permission === 'granted'}
        onChange={() => toggleNotifications(push)}
      />
      <PushSetupSettings />
      <AccountNotificationPrefs />
    </>
  )
}

/** Settings for guests, whose consent to promotional notifications is for this phone only. */
function LegacyDevicePrefs() {
  const { locale } = useVorda()
  const push = usePush()
  const permission = push?.permission ?? 'denied'
  return (
    <>
      {permission === 'denied' && (
        <Notice
          testID="notification-blocked"
          mark={<Icon name="bell" size={18} color={web.text1} />}
          action={
            <KButton
              size="s"
              variant="glass"
              testID="notification-open-settings"
              onPress={push?.openSystemSettings}
            >
              {message(locale, 'notificationPrefs.openSettings')}
            </KButton>
          }
        >
          {message(locale, 'notificationPrefs.offInPhoneSettings')}
        </Notice>
      )}
      <SettingSwitch
        testID="notification-permission"
        label={phrase(PUSH_TEXTS.onThisPhone, locale)}
        description={phrase(PUSH_TEXTS.onThisPhoneHelp, locale)}
        checked={permission === 'granted'}
        onChange={() => toggleNotifications(push)}
      />
      <AccountNotificationPrefs />
      <DeviceConsents push={push} />
    </>
  )
}

function DeviceConsents({ push }: { push: PushControls | null }) {
  const { locale } = useVorda()
  const { busy, run } = useAction()
  const [error, setError] = useState<string | null>(null)
  /** The message of a `PushUnavailableError` is already translated. */
  const showError = (failure: unknown) =>
    setError(failure instanceof PushUnavailableError ? failure.message : errorMessage(failure, locale))
  function send(change: (controls: PushControls) => Promise<void>) {
    if (!push) return
    setError(null)
    void run(() => change(push).catch(showError))
  }
  const consents = push ?? { permission: 'denied', promoConsentAt: null, nightConsentAt: null }
  const promo = promoConsentSwitch(consents, busy, locale)
  const night = nightConsentSwitch(consents, busy, locale)
  return (
    <>
      <PromoNotificationSwitches testID="notification-promo-group">
        <SettingSwitch
          testID="notification-promo"
          label={message(locale, 'notificationPrefs.newEpisodeAndPostNews')}
          description={promo.help}
          checked={promo.on}
          disabled={promo.disabled}
          onChange={agree => send(({ setPromo }) => setPromo(agree))}
        />
        <SettingSwitch
          testID="notification-night"
          label={message(locale, 'notificationPrefs.alsoBetween9PmAnd')}
          description={night.help}
          checked={night.on}
          disabled={night.disabled}
          onChange={agree => send(({ setNight }) => setNight(agree))}
        />
      </PromoNotificationSwitches>
      {error && <LiveText style={styles.warning}>{error}</LiveText>}
    </>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[14] },
  warning: { ...appText.label, color: vordaTheme.color.fg.warning },
})
