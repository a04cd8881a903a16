import { WebView } from 'react-native-webview'
import type { PrivateWebViewProps } from './types'

export type { PrivateWebViewProps } from './types'

/** Every address passes to `mayLoad`: one outside this list would be handed to the system without asking. */
const ASK_FOR_ALL = ['*']

export const PrivateWebView = ({
  html,
  origin,
  mayLoad,
  onMove,
  onMessage,
  onFail,
  label,
  style,
}: PrivateWebViewProps) => (
  <WebView
    source={{ html, baseUrl: origin }}
    originWhitelist={ASK_FOR_ALL}
    onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
    onNavigationStateChange={({ url }) => onMove(url)}
    onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
    onError={({ nativeEvent }) => onFail(nativeEvent.url)}
    onHttpError={({ nativeEvent }) => onFail(nativeEvent.url)}
    incognito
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
