import { createSessionKeepAlive, SESSION_KEEPALIVE_STORAGE_KEY } from '@/rules/session/createSessionKeepAlive'
import { getSessionData } from '@/rules/session/sessionCheck'
import type { SecureStore } from '@/platform/secureStore'
import type { AppAuth } from '../auth'

interface AppKeepAliveOptions {
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>
  getSession: () => ReturnType<AppAuth['getSession']>
  onSignedOut: () => void
}

/**
 * Creates the app's regular session check. Without it, the service would end a session that is not used for a
 * while.
 */
export const createAppSessionKeepAlive = ({ store, getSession, onSignedOut }: AppKeepAliveOptions) =>
  createSessionKeepAlive({
    store: {
      read: () => store.getItemAsync(SESSION_KEEPALIVE_STORAGE_KEY),
      write: text => store.setItemAsync(SESSION_KEEPALIVE_STORAGE_KEY, text),
    },
    check: async () => {
      const { data, error } = await getSession()
      return error ? { result: 'failed' } : getSessionData(data ?? null)
    },
    onSignedOut,
  })
