import { useEffect, useRef } from 'react'
import { Text, View, type TextProps, type ViewProps } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { textContent } from '../kit/wrapStrings'
import { usePageInFront } from '../screen/PageInFrontContext'

/** `alert` and `news` are announced when they appear and when they change, `state` only when it changes. */
type LiveTextKind = 'alert' | 'news' | 'state'

/** Announces `words` to screen readers when they appear or change. Waits while another page is in front. */
export function useAnnounce(words: string, kind: LiveTextKind = 'news'): void {
  const inFront = usePageInFront()
  const lastAnnounced = useRef<string | null>(null)
  useEffect(() => {
    if (!words && kind !== 'state') lastAnnounced.current = null
    if (!words || !inFront || lastAnnounced.current === words) return
    const isFirst = lastAnnounced.current === null
    lastAnnounced.current = words
    const isSilent = kind === 'alert' ? screenReader.readsAlerts : kind === 'state' && isFirst
    if (!isSilent) screenReader.announce(words)
  }, [words, inFront, kind])
}

const roleOf = (kind: LiveTextKind) => (kind === 'alert' ? 'alert' : undefined)

interface LiveTextProps extends TextProps {
  kind?: LiveTextKind
}

/** Text that screen readers announce when it appears or changes. */
export function LiveText({ kind = 'alert', ...rest }: LiveTextProps) {
  useAnnounce(textContent(rest.children), kind)
  return <Text accessibilityRole={roleOf(kind)} {...rest} />
}

interface LiveRegionProps extends ViewProps {
  kind?: LiveTextKind
  words: string
}

/** A view for which screen readers announce `words` when they appear or change. */
export function LiveRegion({ kind = 'alert', words, ...rest }: LiveRegionProps) {
  useAnnounce(words, kind)
  return <View accessibilityRole={roleOf(kind)} {...rest} />
}
