import { nativeApplicationVersion } from 'expo-application'
import * as Client from 'expo-updates'
import type { DownloadedUpdate, UpdateActivity, Updates } from './types'

export type { DownloadedUpdate } from './types'

function useActivity(): UpdateActivity {
  const { isStartupProcedureRunning, isChecking, isDownloading, isUpdatePending, ...rest } =
    Client.useUpdates()
  const { downloadedUpdate, lastCheckForUpdateTimeSinceRestart: asked } = rest
  const id = downloadedUpdate?.updateId
  const downloaded: DownloadedUpdate | null = downloadedUpdate
    ? id === undefined
      ? { kind: 'rollback' }
      : { kind: 'new', id }
    : null
  return {
    busy: isStartupProcedureRunning || isChecking || isDownloading,
    pendingUpdate: isUpdatePending ? downloaded : null,
    checkedAt: asked?.getTime() ?? 0,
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
    const fetched = await Client.fetchUpdateAsync()
    if (fetched.isRollBackToEmbedded) return { kind: 'rollback' }
    return fetched.isNew && fetched.manifest.id ? { kind: 'new', id: fetched.manifest.id } : null
  },
  restart: () => Client.reloadAsync(),
}
