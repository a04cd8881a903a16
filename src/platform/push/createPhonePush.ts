import { Linking } from 'react-native'
import { settings } from '@/settings'
import { tapGuard } from '../tapGuard'
import { subscribeToTaps } from './subscribeToTaps'
import type { PushClient } from './types'

type Package = typeof import('expo-notifications')

/** Sends and receives notifications. `loadPackage` imports expo-notifications when it is first needed. */
export function createPhonePush(loadPackage: () => Promise<Package>): PushClient {
  let clientPromise: Promise<Package> | null = null

  /** Loads expo-notifications, and makes the phone show notifications while the app is open, too. */
  async function loadClient() {
    const client = await loadPackage()
    client.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: false,
      }),
    })
    return client
  }
  const load = () => (clientPromise ??= loadClient())

  return {
    permission: async () => (await load()).getPermissionsAsync(),
    askPermission: async () => (await load()).requestPermissionsAsync(),
    async deviceToken() {
      const projectId = settings.pushProjectId
      if (!projectId) return null
      const { data } = await (await load()).getExpoPushTokenAsync({ projectId })
      return typeof data === 'string' ? data : null
    },
    async setChannel(name) {
      const client = await load()
      await client.setNotificationChannelAsync('default', {
        name,
        importance: client.AndroidImportance.DEFAULT,
      })
    },
    async setCategory(id, button) {
      await (
        await load()
      ).setNotificationCategoryAsync(id, [
        { identifier: button.id, buttonTitle: button.title, options: { opensAppToForeground: true } },
      ])
    },
    onTap(listener) {
      const whenSubscribed = load()
        .then(client => subscribeToTaps(client, listener))
        /** If loading fails, a tapped notification opens the app, but not the notification's page. */
        .catch(() => () => {})
      return () => void whenSubscribed.then(unsubscribe => unsubscribe())
    },
    openSettings() {
      tapGuard.contentChanged('otherApp')
      return Linking.openSettings()
    },
  }
}
