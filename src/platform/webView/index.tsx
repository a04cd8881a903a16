import { WebView } from 'react-native-webview'
import { PRIVATE_WEB_VIEW_PROPS, useClearCookiesOnUnmount } from './privacy'
import type { PrivateWebViewProps } from './types'

/** Shows a page of another service on Android. */
export function PrivateWebView({
  html,
  origin,
  mayLoad,
  onNavigate,
  onMessage,
  onFail,
  label,
  style,
}: PrivateWebViewProps) {
  useClearCookiesOnUnmount()
  return (
    <WebView
      {...PRIVATE_WEB_VIEW_PROPS}
      source={{ html, baseUrl: origin }}
      onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
      onNavigationStateChange={({ url }) => onNavigate(url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={({ nativeEvent }) => onFail(nativeEvent.url)}
      onHttpError={({ nativeEvent }) => onFail(nativeEvent.url)}
      onRenderProcessGone={() => onFail(origin)}
      accessibilityLabel={label}
      style={style}
    />
  )
}
