import { onMessagesArrived } from '@/copy/ensureMessages'
import { appActivity } from '@/platform/appActivity'
import { network } from '@/platform/network'
import { secureStore } from '@/platform/secureStore'
import { api, sessionRequestScope } from '../api'
import { authClient } from '../auth'
import { loadClient } from '../load/loadClient'
import { applyLocale, currentLocale, storeUnsentLocale, loadUnsentLocale } from '../locale'
import { measurement } from '../measurement'
import { progressRuntime } from '../progress/progressRuntime'
import { retryQueue } from '../retryQueue'
import { createAppSessionKeepAlive } from '../session/createAppSessionKeepAlive'
import { onServiceAnswer, onSessionChange, reportSessionChange } from '../signals'
import { createSession } from './createSession'
import { ensureAppMessages } from './ensureAppMessages'

const keepAlive = createAppSessionKeepAlive({
  store: secureStore,
  getSession: () => authClient.getSession(),
  onSignedOut: reportSessionChange,
})

/** Creates the session for the running app. Tests pass fakes to `createSession` instead. */
export const createAppSession = () =>
  createSession({
    api,
    scope: sessionRequestScope,
    cache: loadClient,
    progress: progressRuntime,
    measurement,
    keepAlive,
    locales: {
      current: currentLocale,
      apply: applyLocale,
      loadUnsent: loadUnsentLocale,
      keepUnsent: locale => void storeUnsentLocale(locale),
      ensureMessages: ensureAppMessages,
    },
    activity: appActivity,
    network,
    retryQueue,
    onSessionChange,
    onServiceAnswer,
    onMessagesArrived,
  })
