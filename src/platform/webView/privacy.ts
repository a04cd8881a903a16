import { useEffect } from 'react'
import type { WebViewProps } from 'react-native-webview'
import { cookies } from '../cookies'

/** A private web view only empties the jar before it opens. */
export const useClearCookiesOnUnmount = () => useEffect(() => cookies.forget, [])

/** A page of the web in the app keeps nothing and reaches no files. */
export const PRIVATE_WEB_VIEW_PROPS = {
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
