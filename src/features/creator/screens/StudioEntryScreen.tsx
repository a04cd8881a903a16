import { router } from 'expo-router'
import { useEffect } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { href } from '@/platform/links'
import type { Phrase } from '@/rules/phrase'
import { Feedback } from '../Feedback'
import { Page } from '../Page'
import { RetryButton } from '../parts/RetryButton'
import { SignInButton } from '../parts/SignInButton'
import { OwnChannelsScreen } from './OwnChannelsScreen'

/** Leads to the channel that the viewer works as, or to the making of the first one. */
export function StudioEntryScreen() {
  const say = useWords(WORDS)
  const { viewer } = useVorda()
  const entry = useRead<'studioEntry'>(viewer ? '/api/beta/studio/entry' : null, viewer?.id)
  const channelId = entry.data?.channelId

  useEffect(() => {
    if (channelId) router.replace(href(`/creator-center/${channelId}`))
  }, [channelId])

  if (entry.data?.needsOnboarding) return <OwnChannelsScreen />
  return (
    <Page title={say('creatorCenter')}>
      <Feedback error={entry.error} busy={entry.loading} />
      {viewer ? <RetryButton onPress={() => void entry.reload()} /> : <SignInButton />}
    </Page>
  )
}

const WORDS = {
  creatorCenter: {
    en: 'Creator Center',
    ko: '크리에이터 센터',
    ja: 'クリエイターセンター',
    'zh-Hant': '創作者中心',
    'zh-Hans': '创作者中心',
    pt: 'Central do criador',
    es: 'Centro de creadores',
  },
} satisfies Record<string, Phrase>
