import { useEffect, useRef } from 'react'
import { Text, View, type TextProps, type ViewProps } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { textContent } from '../kit/wrapStrings'
import { usePageInFront } from '../screen/PageInFrontContext'

/** `alert` and `news` are announced when they appear and when they change, `state` only when it changes. */
type LiveTextKind = 'alert' | 'news' | 'state'

/**
 * Announces `words` to screen readers when they appear or change, or only when they change if `kind` is
 * `state`. Waits while another page is in front.
 */
export function useAnnounce(words: string, kind: LiveTextKind = 'news'): void {
  const inFront = usePageInFront()
  const lastAnnounced = useRef<string | null>(null)
  useEffect(() => {
    // Words that disappear and return are announced again, except for a `state`.
    if (!words && kind !== 'state') lastAnnounced.current = null
    if (!words || !inFront || lastAnnounced.current === words) return
    const isFirst = lastAnnounced.current === null
    lastAnnounced.current = words
    // In browsers, screen readers read a view with the role `alert` by themselves.
    const isReadByRole = kind === 'alert' && screenReader.readsAlerts
    const isFirstState = kind === 'state' && isFirst
    if (!isReadByRole && !isFirstState) screenReader.announce(words)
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
