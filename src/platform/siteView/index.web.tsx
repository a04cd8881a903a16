import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import type { SiteViewProps } from './types'

export type { SiteViewHandle } from './types'

/**
 * In a browser the website and the app come from one local service, so the frame can be reached from outside and
 * shares its cookies. It opens no windows and leads the app's own page nowhere.
 */
const SANDBOX = 'allow-scripts allow-forms allow-same-origin'

interface SitePage extends Window {
  eval: (script: string) => unknown
  ReactNativeWebView?: { postMessage: (text: string) => void }
}

const pageOf = (frame: HTMLIFrameElement | null) => frame?.contentWindow as SitePage | null | undefined

/** The address of the first page, or the status of what came in its place. */
type Begun = string | number | null

/** A frame sends no headers, so the session is handed over ahead of it. */
async function openSession(
  uri: string,
  headers: SiteViewProps['headers'],
  signal: AbortSignal,
): Promise<Begun> {
  try {
    const { ok, url, status } = await fetch(uri, { headers, signal })
    return ok ? url : status
  } catch {
    return null // nobody answered
  }
}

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
  const frame = useRef<HTMLIFrameElement>(null)
  const [first, setFirst] = useState<string | null>(null)
  useImperativeHandle(ref, () => ({
    run: code => void pageOf(frame.current)?.eval(code),
    goBack: () => pageOf(frame.current)?.history.back(),
  }))

  const begin = useEffectEvent((begun: Begun) => {
    if (typeof begun === 'string') setFirst(begun)
    else onFail(uri, begun)
  })
  useEffect(() => {
    const leaving = new AbortController()
    void openSession(uri, headers, leaving.signal).then(begun => leaving.signal.aborted || begin(begun))
    return () => leaving.abort()
  }, [uri, headers])

  /** A browser doesn't ask before a frame goes somewhere, so it is asked here, and the page taken away. */
  function loaded() {
    const page = pageOf(frame.current)
    if (!page || page.location.href === 'about:blank') return
    const { href } = page.location
    if (!mayLoad(href, true)) return page.location.replace('about:blank')
    page.ReactNativeWebView = { postMessage: text => onMessage(text, page.location.href) }
    page.eval(script)
  }

  return (
    <View testID={testID} style={style}>
      {first !== null && (
        <iframe
          ref={frame}
          title={label}
          sandbox={SANDBOX}
          src={first}
          onLoad={loaded}
          style={{ flex: 1, width: '100%', border: 0 }}
        />
      )}
    </View>
  )
}
