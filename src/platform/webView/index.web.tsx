import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { PrivateWebViewProps } from './types'

/**
 * Defines `ReactNativeWebView.postMessage`, which the page uses on phones. Must come before the page's
 * content security policy, which would block this script.
 */
const MESSAGES = `<script>window.ReactNativeWebView={postMessage:function(text){parent.postMessage(text,'*')}}</script>`

const withMessages = (html: string) => html.replace('<head>', () => `<head>${MESSAGES}`)

/** Without `allow-same-origin`, the page can't access the app, its cookies or its storage. */
const SANDBOX = 'allow-scripts allow-forms'

export function PrivateWebView({ html, onMessage, onFail, label, style }: PrivateWebViewProps) {
  const frameRef = useRef<HTMLIFrameElement>(null)
  const loadCount = useRef(0)

  const handleMessage = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    if (source && source === frameRef.current?.contentWindow && typeof data === 'string') onMessage(data)
  })
  useEffect(() => {
    const listener = (event: MessageEvent<unknown>) => handleMessage(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  /** Browsers don't reveal where a frame navigates, so any second load is a failure without an address. */
  function handleLoad() {
    loadCount.current += 1
    if (loadCount.current > 1) onFail('')
  }

  return (
    <View style={style}>
      <iframe
        ref={frameRef}
        title={label}
        sandbox={SANDBOX}
        srcDoc={withMessages(html)}
        onLoad={handleLoad}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
    </View>
  )
}
