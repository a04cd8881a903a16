import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { usePushSetup } from '@/features/engagement/usePushSetup'

/** What the settings of notifications are made of, as long as they are on their way. */
export function useNotificationReads(): { loading: boolean }[] {
  const { viewer } = useVorda()
  const setup = usePushSetup()
  const choices = useRead<'notificationPreferences'>(viewer && '/api/me/notification-preferences')
  return [choices, ...(setup ? [setup] : [])]
}
