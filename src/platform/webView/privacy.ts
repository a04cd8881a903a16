import { useEffect } from 'react'
import type { WebViewProps } from 'react-native-webview'
import { cookies } from '../cookies'

/** Clears the cookies when the view closes, as an `incognito` web view only clears them before it opens. */
export const useClearCookiesOnUnmount = () => useEffect(() => cookies.clear, [])

/** Props of web views that store nothing and can't read files. */
export const PRIVATE_WEB_VIEW_PROPS = {
  /**
   * Passes every URL to `onShouldStartLoadWithRequest`. The system would open URLs that are not listed here
   * in another app, without asking.
   */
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
