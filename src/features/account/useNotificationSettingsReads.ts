import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { usePushSetup } from '@/features/engagement/usePushSetup'

/** Returns the loading states of everything that the notification settings show. */
export function useNotificationSettingsReads(): { loading: boolean }[] {
  const { viewer } = useVorda()
  const setup = usePushSetup()
  const choices = useRead<'notificationPreferences'>(viewer && '/api/me/notification-preferences')
  return [choices, ...(setup ? [setup] : [])]
}
