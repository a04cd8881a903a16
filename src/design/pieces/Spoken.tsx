import { useEffect, useRef } from 'react'
import { Text, View, type TextProps, type ViewProps } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { wordsOf } from '../kit/labelled'
import { usePageInFront } from '../screen/PageInFront'

/** An `alert` and `news` are read as soon as they appear and whenever they change, a `state` only when it changes. */
type SpokenKind = 'alert' | 'news' | 'state'

/** Reads words aloud that appear or change by themselves, once, and not before the viewer is on their page. */
export function useSpoken(words: string, kind: SpokenKind = 'news'): void {
  const inFront = usePageInFront()
  const told = useRef<string | null>(null)
  useEffect(() => {
    if (!words && kind !== 'state') told.current = null
    if (!words || !inFront || told.current === words) return
    const isFirst = told.current === null
    told.current = words
    if (kind === 'alert' ? !screenReader.readsAlerts : kind === 'news' || !isFirst) screenReader.say(words)
  }, [words, inFront, kind])
}

const roleOf = (kind: SpokenKind) => (kind === 'alert' ? 'alert' : undefined)

interface SpokenProps extends TextProps {
  kind?: SpokenKind
}

/** A text that is read aloud by itself. */
export function Spoken({ kind = 'alert', ...rest }: SpokenProps) {
  useSpoken(wordsOf(rest.children), kind)
  return <Text accessibilityRole={roleOf(kind)} {...rest} />
}

interface SpokenBoxProps extends ViewProps {
  kind?: SpokenKind
  words: string
}

/** The same for what holds more than a text. */
export function SpokenBox({ kind = 'alert', words, ...rest }: SpokenBoxProps) {
  useSpoken(words, kind)
  return <View accessibilityRole={roleOf(kind)} {...rest} />
}
