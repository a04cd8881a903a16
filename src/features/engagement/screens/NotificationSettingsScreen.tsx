import { useVorda } from '@/client/useVorda'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { NotificationPrefs } from '@/features/account/NotificationPrefs'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'

/** What a viewer or a guest wants to be told. */
export function NotificationSettingsScreen() {
  const { locale } = useVorda()
  return (
    <Screen testID="notification-settings">
      <Title>{phrase(PUSH_TEXTS.channel, locale)}</Title>
      <NotificationPrefs />
    </Screen>
  )
}
