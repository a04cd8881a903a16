import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { PrivateWebViewProps } from './types'

/** Gives the page the same way to send texts as on a phone. It stands before the page's own policy on scripts. */
const MESSAGES = `<script>window.ReactNativeWebView={postMessage:function(text){parent.postMessage(text,'*')}}</script>`

const withMessages = (html: string) => html.replace('<head>', () => `<head>${MESSAGES}`)

/** A sandbox without the origin of the app around it: no cookies, no storage, no windows, no way to the app's page. */
const SANDBOX = 'allow-scripts allow-forms'

export function PrivateWebView({ html, onMessage, onFail, label, style }: PrivateWebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const loads = useRef(0)

  const hear = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage(data)
  })
  useEffect(() => {
    const listener = (event: MessageEvent<unknown>) => hear(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  /** A browser does not tell where a frame goes, so a frame that has left its page counts as lost. */
  function loaded() {
    loads.current += 1
    if (loads.current > 1) onFail('')
  }

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title={label}
        sandbox={SANDBOX}
        srcDoc={withMessages(html)}
        onLoad={loaded}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
    </View>
  )
}
