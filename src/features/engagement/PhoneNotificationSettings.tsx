import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ClientError, errorMessage, useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { Copy } from '@/design/pieces/Copy'
import { useAction } from '@/design/pieces/useAction'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { theme, web } from '@/design/theme'
import { nightConsentSwitch, promoConsentSwitch } from '@/rules/account/consentSwitches'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'
import { useIsFirstContent } from './firstContent'
import { usePromoFocus } from './PushSetupSettings'
import { usePush, type Push } from './usePush'

/** Whether this phone shows notifications and, for a guest, which promotional ones it has agreed to. */
export function PhoneNotificationSettings() {
  const { viewer, locale } = useVorda()
  const push = usePush()
  useIsFirstContent()
  if (!push) return null
  const { permission, ask, openSystemSettings } = push
  const toggle = permission === 'undetermined' ? ask : openSystemSettings
  const on = permission === 'granted'
  if (viewer) {
    return (
      <>
        {permission === 'denied' && (
          <Text style={styles.blocked}>{message(locale, 'pushSetup.blocked')}</Text>
        )}
        <SettingSwitch
          testID="phone-notifications"
          label={message(locale, 'pushSetup.device')}
          checked={on}
          onChange={toggle}
        />
      </>
    )
  }
  return (
    <>
      {permission === 'denied' && (
        <Notice
          mark={<Icon name="bell" size={18} color={web.text1} />}
          action={
            <KButton size="s" variant="glass" onPress={openSystemSettings}>
              {message(locale, 'notificationPrefs.openSettings')}
            </KButton>
          }
        >
          {message(locale, 'notificationPrefs.offInPhoneSettings')}
        </Notice>
      )}
      <SettingSwitch
        testID="phone-notifications"
        label={phrase(PUSH_TEXTS.onThisPhone, locale)}
        description={phrase(PUSH_TEXTS.onThisPhoneHelp, locale)}
        checked={on}
        onChange={toggle}
      />
      <GuestConsents push={push} />
    </>
  )
}

function GuestConsents({ push }: { push: Push }) {
  const { locale } = useVorda()
  const lit = usePromoFocus()
  const change = useAction()
  const [error, setError] = useState<string | null>(null)
  /** What the phone lacks is said in a sentence of its own. */
  const fail = (failure: unknown) =>
    setError(
      failure instanceof Error && !(failure instanceof ClientError)
        ? failure.message
        : errorMessage(failure, locale),
    )
  const send = (choose: () => Promise<void>) => {
    setError(null)
    void change.run(() => choose().catch(fail))
  }
  const promo = promoConsentSwitch(push, change.busy, locale)
  const night = nightConsentSwitch(push, change.busy, locale)
  return (
    <>
      <View testID="guest-promo" style={[styles.group, lit && styles.lit]}>
        <SettingSwitch
          testID="guest-promo-consent"
          label={message(locale, 'notificationPrefs.newEpisodeAndPostNews')}
          description={promo.help}
          checked={promo.on}
          disabled={promo.disabled}
          onChange={agree => send(() => push.setPromo(agree))}
        />
        <SettingSwitch
          testID="guest-night-consent"
          label={message(locale, 'notificationPrefs.alsoBetween9PmAnd')}
          description={night.help}
          checked={night.on}
          disabled={night.disabled}
          onChange={agree => send(() => push.setNight(agree))}
        />
      </View>
      {error && <Copy accessibilityRole="alert">{error}</Copy>}
    </>
  )
}

const styles = StyleSheet.create({
  blocked: { ...appText.label, color: web.brandText },
  group: { gap: theme.space[4] },
  lit: {
    padding: theme.space[12],
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brandLine,
  },
})
