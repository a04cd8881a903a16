import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { Reveal } from '@/design/skeleton/Reveal'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { NotificationPrefs } from '@/features/account/NotificationPrefs'
import { useNotificationSettingsReads } from '@/features/account/useNotificationSettingsReads'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'
import { useMarkFirstContentShown } from '../firstContent'

export function NotificationSettingsScreen() {
  const { viewer, ready, locale } = useVorda()
  // Otherwise, the settings would load late when the app opens on this page.
  useMarkFirstContentShown()
  // Undefined until the viewer is known, and empty for a guest.
  const viewerId = ready ? (viewer?.id ?? '') : undefined
  const requestsSettled = useRequestsSettled(useNotificationSettingsReads(), viewerId)
  return (
    <Screen testID="notification-settings">
      <Title>{phrase(PUSH_TEXTS.channel, locale)}</Title>
      <Reveal ready={requestsSettled} skeleton={<RowsSkeleton thumb={0} padded={false} />}>
        <NotificationPrefs />
      </Reveal>
    </Screen>
  )
}
