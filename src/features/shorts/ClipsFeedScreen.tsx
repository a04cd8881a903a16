import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { ClipViewing } from '@/rules/shorts/createClipViewing'
import { Shorts } from './parts/Shorts'
import type { ClipTalk } from './parts/useClipComments'

interface ClipsFeedScreenProps {
  /** The clip that the feed begins with. */
  start?: string
  onClose?: () => void
  /** The page begins to leave by a swipe. */
  onDropStart?: () => void
}

/** Shorts, one a page. Another person, language or beginning starts a feed of its own. */
export function ClipsFeedScreen({ start, onClose, onDropStart }: ClipsFeedScreenProps) {
  const { viewer, locale } = useVorda()
  const [anew, setAnew] = useState<{ times: number; clip?: string; left?: ClipViewing }>({ times: 0 })
  const [talk, setTalk] = useState<ClipTalk | null>(null)
  const reader = viewer?.id ?? 'guest'
  const key = [reader, locale, anew.times].join(':')
  const [begun, setBegun] = useState({ key, reader, talk })
  const inFront = useIsFocused()
  /** Whose session ends over the comments of a clip stays with it. */
  const goesOn = inFront && begun.reader !== reader
  if (begun.key !== key) setBegun({ key, reader, talk: goesOn ? talk : null })
  return (
    <Shorts
      key={key}
      start={begun.talk?.clip ?? (anew.times === 0 ? start : anew.clip)}
      talk={begun.talk}
      onTalk={setTalk}
      onClose={onClose}
      onDropStart={onDropStart}
      left={anew.left}
      onRestart={(clip, left) => setAnew({ times: anew.times + 1, clip, left })}
    />
  )
}
