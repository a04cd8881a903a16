import { router } from 'expo-router'
import { useEffect } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { href } from '@/platform/links'
import { Feedback } from '../Feedback'
import { Page } from '../Page'
import { PAGE_NAMES } from '../pageNames'
import { RetryButton } from '../RetryButton'
import { SignInButton } from '../SignInButton'
import { useStudioText } from '../useStudioText'
import { OwnChannelsScreen } from './OwnChannelsScreen'

/** Opens the studio of the selected channel, or lets the viewer create a first one. No route mounts it yet. */
export function StudioEntryScreen() {
  const say = useStudioText(PAGE_NAMES)
  const { viewer } = useVorda()
  const entry = useRead<'studioEntry'>(viewer ? '/api/beta/studio/entry' : null)
  const channelId = entry.data?.channelId

  // The redirect waits while another page is on top of this one.
  const inFront = usePageInFront()
  useEffect(() => {
    if (channelId && inFront) router.replace(href(`/creator-center/${channelId}`))
  }, [channelId, inFront])

  if (entry.data?.needsOnboarding) return <OwnChannelsScreen />
  return (
    <Page title={say('creatorCenter')}>
      <Feedback error={entry.error} busy={entry.loading} />
      {/* The retry button is also shown while the entry loads. */}
      {viewer ? <RetryButton onPress={() => void entry.reload()} /> : <SignInButton />}
    </Page>
  )
}
