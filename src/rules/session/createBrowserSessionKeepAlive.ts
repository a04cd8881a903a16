import { createSessionKeepAlive, SESSION_KEEPALIVE_STORAGE_KEY } from './createSessionKeepAlive'
import { getSessionAnswer } from './sessionCheck'

interface BrowserKeepAliveOptions {
  path?: string
  fetch?: typeof globalThis.fetch
  onSignedOut?: () => void
}

/** `localStorage`, with a copy in memory for browsers that block it. */
function createBrowserStore() {
  let latestText: string | null = null
  return {
    read() {
      try {
        return globalThis.localStorage.getItem(SESSION_KEEPALIVE_STORAGE_KEY) ?? latestText
      } catch {
        return latestText // `localStorage` is missing or switched off
      }
    },
    write(text: string) {
      latestText = text
      try {
        globalThis.localStorage.setItem(SESSION_KEEPALIVE_STORAGE_KEY, text)
      } catch {
        // the copy in memory serves until the page closes
      }
    },
  }
}

/** Like `createSessionKeepAlive`, but for browsers, where a cookie identifies the session. */
export function createBrowserSessionKeepAlive({
  path = '/api/auth/get-session',
  fetch = globalThis.fetch,
  onSignedOut,
}: BrowserKeepAliveOptions = {}) {
  return createSessionKeepAlive({
    store: createBrowserStore(),
    onSignedOut,
    check: async () =>
      getSessionAnswer(
        await fetch(path, {
          credentials: 'same-origin',
          cache: 'no-store',
          headers: { accept: 'application/json' },
        }),
      ),
  })
}
