import { useImperativeHandle, useRef } from 'react'
import { WebView } from 'react-native-webview'
import { parsedUrl } from '@/rules/parsedUrl'
import { PRIVATE_WEB_VIEW_PROPS, useClearCookiesOnUnmount } from '../webView/privacy'
import type { SiteViewProps } from './types'

export type { SiteViewHandle } from './types'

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
  const view = useRef<WebView>(null)
  useClearCookiesOnUnmount()
  useImperativeHandle(ref, () => ({
    run: code => view.current?.injectJavaScript(code),
    goBack: () => view.current?.goBack(),
  }))

  /**
   * Android waits at most 250 ms for `mayLoad` and then loads the page anyway, so another origin is refused
   * here, after loading.
   */
  function arrive(address: string) {
    const page = parsedUrl(address)
    if (page?.protocol.startsWith('http') && page.origin !== parsedUrl(uri)?.origin) onFail(address, null)
  }

  return (
    <WebView
      {...PRIVATE_WEB_VIEW_PROPS}
      ref={view}
      testID={testID}
      source={{ uri, headers: { ...headers } }}
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly
      injectedJavaScriptForMainFrameOnly
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => mayLoad(url, isTopFrame)}
      onLoad={({ nativeEvent }) => arrive(nativeEvent.url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
      onError={({ nativeEvent }) => onFail(nativeEvent.url, null)}
      onHttpError={({ nativeEvent }) => onFail(nativeEvent.url, nativeEvent.statusCode)}
      onRenderProcessGone={() => onFail(uri, null)}
      accessibilityLabel={label}
      style={style}
    />
  )
}
