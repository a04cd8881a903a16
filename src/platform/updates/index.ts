import { nativeApplicationVersion } from 'expo-application'
import * as Client from 'expo-updates'
import type { DownloadedUpdate, UpdateActivity, Updates } from './types'

export type { DownloadedUpdate } from './types'

function useActivity(): UpdateActivity {
  const { isStartupProcedureRunning, isChecking, isDownloading, isUpdatePending, ...rest } =
    Client.useUpdates()
  const { downloadedUpdate, lastCheckForUpdateTimeSinceRestart: lastCheck } = rest
  const id = downloadedUpdate?.updateId
  const update: DownloadedUpdate = id === undefined ? { kind: 'rollback' } : { kind: 'new', id }
  return {
    busy: isStartupProcedureRunning || isChecking || isDownloading,
    pendingUpdate: isUpdatePending && downloadedUpdate ? update : null,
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
  restart: () => Client.reloadAsync(),
}
