import { useVorda } from '@/client/useVorda'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'
import { PhoneNotificationSettings } from '../PhoneNotificationSettings'
import { PushSetupSettings } from '../PushSetupSettings'

/** What a viewer or a guest wants to be told. */
export function NotificationSettingsScreen() {
  const { viewer, locale } = useVorda()
  return (
    <Screen testID="notification-settings">
      <Title>{phrase(PUSH_TEXTS.channel, locale)}</Title>
      <PhoneNotificationSettings />
      {viewer && <PushSetupSettings key={viewer.id} />}
    </Screen>
  )
}
