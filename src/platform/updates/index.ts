import { nativeApplicationVersion } from 'expo-application'
import * as Client from 'expo-updates'
import type { DownloadedUpdate, UpdateActivity, Updates } from './types'

export type { DownloadedUpdate } from './types'

/** Of all downloaded updates, only a rollback has no id. */
const updateOf = ({ updateId }: { updateId: string | undefined }): DownloadedUpdate =>
  updateId === undefined ? { kind: 'rollback' } : { kind: 'new', id: updateId }

function useActivity(): UpdateActivity {
  const activity = Client.useUpdates()
  const { isUpdatePending, downloadedUpdate, lastCheckForUpdateTimeSinceRestart: lastCheck } = activity
  return {
    busy: activity.isStartupProcedureRunning || activity.isChecking || activity.isDownloading,
    pendingUpdate: isUpdatePending && downloadedUpdate ? updateOf(downloadedUpdate) : null,
    checkedAt: lastCheck?.getTime() ?? 0,
  }
}

export const updates: Updates = {
  enabled: Client.isEnabled,
  updateId: Client.updateId,
  embedded: Client.isEmbeddedLaunch,
  /**
   * `Client.runtimeVersion` is empty in builds without updates, so the app version is used there. In all
   * other builds the two are equal, as set in app.config.ts.
   */
  runtimeVersion: Client.runtimeVersion || nativeApplicationVersion,
  useActivity,
  async check() {
    const { isAvailable, isRollBackToEmbedded } = await Client.checkForUpdateAsync()
    return isAvailable || isRollBackToEmbedded
  },
  async download() {
    const result = await Client.fetchUpdateAsync()
    if (result.isRollBackToEmbedded) return { kind: 'rollback' }
    return result.isNew && result.manifest.id ? { kind: 'new', id: result.manifest.id } : null
  },
  restart: () =>
    Client.reloadAsync({
      // Until the new script runs, Android shows a screen of its own, which is white by default.
      reloadScreenOptions: { backgroundColor: '#0F0F0F', spinner: { color: '#F1F1F1' } },
    }),
}
