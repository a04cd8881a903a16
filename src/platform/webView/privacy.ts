import { useEffect } from 'react'
import { TurboModuleRegistry, type TurboModule } from 'react-native'
import type { WebViewProps } from 'react-native-webview'

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

const forgetCookies = () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {})

/** All web views of the app have one jar of cookies, and a private one only empties it before it opens. */
export const useNoCookiesLeft = () => useEffect(() => forgetCookies, [])

/** A page of the web in the app keeps nothing and reaches no files. */
export const PRIVATE = {
  /** Every address passes to the page's own filter: one outside this list would be handed to the system without asking. */
  originWhitelist: ['*'],
  incognito: true,
  cacheEnabled: false,
  saveFormDataDisabled: true,
  sharedCookiesEnabled: false,
  thirdPartyCookiesEnabled: false,
  javaScriptEnabled: true,
  domStorageEnabled: true,
  allowFileAccess: false,
  allowFileAccessFromFileURLs: false,
  allowUniversalAccessFromFileURLs: false,
  mixedContentMode: 'never',
  setSupportMultipleWindows: false,
  javaScriptCanOpenWindowsAutomatically: false,
} satisfies WebViewProps
