import { useEffect } from 'react'
import { TurboModuleRegistry, type TurboModule } from 'react-native'
import { WebView } from 'react-native-webview'
import type { PrivateWebViewProps } from './types'

export type { PrivateWebViewProps } from './types'

/** Every address passes to `mayLoad`: one outside this list would be handed to the system without asking. */
const ASK_FOR_ALL = ['*']

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

/** All web views of the app have one jar of cookies, and a private one only empties it before it opens. */
const forgetCookies = () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {})

export function PrivateWebView({
  html,
  origin,
  mayLoad,
  onMove,
  onMessage,
  onFail,
  label,
  style,
}: PrivateWebViewProps) {
  useEffect(() => forgetCookies, [])
  return (
    <WebView
      source={{ html, baseUrl: origin }}
      originWhitelist={ASK_FOR_ALL}
      onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
      onNavigationStateChange={({ url }) => onMove(url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={({ nativeEvent }) => onFail(nativeEvent.url)}
      onHttpError={({ nativeEvent }) => onFail(nativeEvent.url)}
      incognito
      cacheEnabled={false}
      saveFormDataDisabled
      sharedCookiesEnabled={false}
      thirdPartyCookiesEnabled={false}
      javaScriptEnabled
      domStorageEnabled
      allowFileAccess={false}
      allowFileAccessFromFileURLs={false}
      allowUniversalAccessFromFileURLs={false}
      mixedContentMode="never"
      setSupportMultipleWindows={false}
      javaScriptCanOpenWindowsAutomatically={false}
      accessibilityLabel={label}
      style={style}
    />
  )
}
