import { useImperativeHandle, useRef } from 'react'
import { WebView } from 'react-native-webview'
import { parsedUrl } from '@/rules/parsedUrl'
import { PRIVATE_WEB_VIEW_PROPS, useClearCookiesOnUnmount } from '../webView/privacy'
import type { SiteViewProps } from './types'

export type { SiteViewHandle } from './types'

/**
 * Shows a website on Android, in a session of its own. Runs `script` before and after each page loads.
 * `onFail` gets an HTTP status, or null if the failure has none.
 */
export function SiteView({
  ref,
  uri,
  headers,
  script,
  mayLoad,
  onMessage,
  onFail,
  label,
  testID,
  style,
}: SiteViewProps) {
  const viewRef = useRef<WebView>(null)
  useClearCookiesOnUnmount()
  useImperativeHandle(ref, () => ({
    run: code => viewRef.current?.injectJavaScript(code),
    goBack: () => viewRef.current?.goBack(),
  }))

  /**
   * Android waits at most 250 ms for `mayLoad` and then loads the page anyway, so another origin is refused
   * here, after loading.
   */
  function checkOrigin(address: string) {
    const pageUrl = parsedUrl(address)
    if (pageUrl?.protocol.startsWith('http') && pageUrl.origin !== parsedUrl(uri)?.origin)
      onFail(address, null)
  }

  return (
    <WebView
      {...PRIVATE_WEB_VIEW_PROPS}
      ref={viewRef}
      testID={testID}
      source={{ uri, headers: { ...headers } }}
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly
      injectedJavaScriptForMainFrameOnly
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => mayLoad(url, isTopFrame)}
      onLoad={({ nativeEvent }) => checkOrigin(nativeEvent.url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
      onError={({ nativeEvent }) => onFail(nativeEvent.url, null)}
      onHttpError={({ nativeEvent }) => onFail(nativeEvent.url, nativeEvent.statusCode)}
      onRenderProcessGone={() => onFail(uri, null)}
      accessibilityLabel={label}
      style={style}
    />
  )
}
