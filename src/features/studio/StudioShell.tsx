import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RetryButton } from '@/features/creator/RetryButton'
import { SignInButton } from '@/features/creator/SignInButton'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioText } from '@/features/creator/StudioText'
import { useStudioText } from '@/features/creator/useStudioText'
import { href } from '@/platform/links'
import { editableRole } from '@/rules/studio/editableRole'
import { STUDIO_SHELL_WORDS } from './parts/studioShellWords'
import { StudioContext } from './useStudio'

interface StudioShellProps {
  channelId: string
  children: ReactNode
}

/** Shows a page of a channel's studio to the channel's owners and editors. */
export function StudioShell({ channelId, children }: StudioShellProps) {
  const { viewer, ready } = useVorda()
  const say = useStudioText(STUDIO_SHELL_WORDS)
  const channel = useRead<'channel'>(viewer ? `/api/beta/channels/${encodeURIComponent(channelId)}` : null)
  const { data, error, loading, reload } = channel

  if (!viewer) {
    return (
      <Page title={say('creatorCenter')}>
        {ready && <StudioText>{say('signInToManage')}</StudioText>}
        <SignInButton />
      </Page>
    )
  }
  if (data && editableRole(data.role)) {
    // Another viewer or channel changes the key, which discards the state of the pages below.
    return (
      <StudioContext key={`${viewer.id}:${channelId}`} value={{ channel: data, reload }}>
        {children}
      </StudioContext>
    )
  }
  // The channel is loading, has failed to load, or may not be edited by this viewer.
  return (
    <Page title={say('creatorCenter')}>
      <Feedback error={error} busy={loading} />
      {data && <StudioText>{say('noAccess')}</StudioText>}
      <RetryButton onPress={() => void reload()} />
      <StudioButton onPress={() => router.replace(href('/account/channels'))}>
        {say('yourChannels')}
      </StudioButton>
    </Page>
  )
}
