import { useEffect, useImperativeHandle, useRef } from 'react'
import { TurboModuleRegistry, type TurboModule } from 'react-native'
import { WebView } from 'react-native-webview'
import { parsedUrl } from '@/rules/parsedUrl'
import type { SiteViewProps } from './types'

export type { SiteViewHandle, SiteViewProps } from './types'

/** Every address passes to `mayLoad`: one outside this list would be handed to the system without asking. */
const ASK_FOR_ALL = ['*']

interface Networking extends TurboModule {
  clearCookies(done: () => void): void
}

/** All web views of the app have one jar of cookies, and a private one only empties it before it opens. */
const forgetCookies = () => TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {})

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
  useEffect(() => forgetCookies, [])
  useImperativeHandle(ref, () => ({
    run: code => view.current?.injectJavaScript(code),
    goBack: () => view.current?.goBack(),
  }))

  /** The phone loads a page unasked when the answer takes too long. Another website must not stay in this frame. */
  function arrive(address: string) {
    const page = parsedUrl(address)
    if (page?.protocol.startsWith('http') && page.origin !== parsedUrl(uri)?.origin) onFail(address, null)
  }

  return (
    <WebView
      ref={view}
      testID={testID}
      source={{ uri, headers: { ...headers } }}
      originWhitelist={ASK_FOR_ALL}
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
