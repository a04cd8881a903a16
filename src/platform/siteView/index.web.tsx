import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import type { SiteViewProps } from './types'

export type { SiteViewHandle } from './types'

/**
 * The local service serves both the website and the app, so the frame may share the app's origin and cookies.
 * The frame can't open windows or navigate the app's own page.
 */
const SANDBOX = 'allow-scripts allow-forms allow-same-origin'

interface SitePage extends Window {
  eval: (script: string) => unknown
  ReactNativeWebView?: { postMessage: (text: string) => void }
}

const pageOf = (frame: HTMLIFrameElement | null) => frame?.contentWindow as SitePage | null | undefined

/**
 * Result of `openSession`: the URL of the first page, the HTTP status of an error, or null if there was no
 * response.
 */
type SessionResult = string | number | null

/** Frames can't send headers, so this request starts the session before the frame opens. */
async function openSession(
  uri: string,
  headers: SiteViewProps['headers'],
  signal: AbortSignal,
): Promise<SessionResult> {
  try {
    const { ok, url, status } = await fetch(uri, { headers, signal })
    return ok ? url : status
  } catch {
    return null // no response
  }
}

/** Shows a website in a frame. `onFail` gets an HTTP status, or null if there was no response. */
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
  const frameRef = useRef<HTMLIFrameElement>(null)
  const [firstUrl, setFirstUrl] = useState<string | null>(null)
  useImperativeHandle(ref, () => ({
    run: code => void pageOf(frameRef.current)?.eval(code),
    goBack: () => pageOf(frameRef.current)?.history.back(),
  }))

  const handleResult = useEffectEvent((result: SessionResult) => {
    if (typeof result === 'string') setFirstUrl(result)
    else onFail(uri, result)
  })
  useEffect(() => {
    const controller = new AbortController()
    void openSession(uri, headers, controller.signal).then(result => {
      if (!controller.signal.aborted) handleResult(result)
    })
    return () => controller.abort()
  }, [uri, headers])

  /** Browsers can't ask `mayLoad` before a frame navigates, so a refused page is replaced after loading. */
  function handleLoad() {
    const page = pageOf(frameRef.current)
    if (!page || page.location.href === 'about:blank') return
    const { href } = page.location
    const isTopFrame = true
    if (!mayLoad(href, isTopFrame)) return page.location.replace('about:blank')
    // Pages send their messages through this object, as on a phone.
    page.ReactNativeWebView = { postMessage: text => onMessage(text, page.location.href) }
    page.eval(script)
  }

  return (
    <View testID={testID} style={style}>
      {firstUrl !== null && (
        <iframe
          ref={frameRef}
          title={label}
          sandbox={SANDBOX}
          src={firstUrl}
          onLoad={handleLoad}
          style={{ flex: 1, width: '100%', border: 0 }}
        />
      )}
    </View>
  )
}
