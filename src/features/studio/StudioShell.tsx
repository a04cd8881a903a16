import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { signIn } from '@/features/creator/signIn'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCopy } from '@/features/creator/StudioCopy'
import { href } from '@/platform/links'
import { editableRole } from '@/rules/studio/editableRole'
import { SHELL_WORDS } from './parts/shellWords'
import { useStudioPhrase } from './parts/useStudioPhrase'
import { StudioContext } from './useStudio'

interface StudioShellProps {
  channelId: string
  /** The page of the studio that is open. */
  children: ReactNode
}

/** The frame of a channel's studio, for those who run the channel or edit in it. */
export function StudioShell({ channelId, children }: StudioShellProps) {
  const { viewer, ready } = useVorda()
  const say = useStudioPhrase()
  const channel = useRead<'channel'>(
    viewer ? `/api/beta/channels/${encodeURIComponent(channelId)}` : null,
    viewer?.id,
  )
  const { data, error, loading, reload } = channel

  /** Nobody knows yet whether somebody is signed in. */
  if (!ready) {
    return (
      <Page title={say(SHELL_WORDS.creatorCenter)}>
        <Feedback busy />
      </Page>
    )
  }
  if (!viewer) {
    return (
      <Page title={say(SHELL_WORDS.creatorCenter)}>
        <StudioCopy>{say(SHELL_WORDS.signInToManage)}</StudioCopy>
        <StudioButton variant="primary" onPress={signIn}>
          {say(SHELL_WORDS.signIn)}
        </StudioButton>
      </Page>
    )
  }
  if (data && editableRole(data.role)) {
    return (
      <StudioContext key={`${viewer.id}:${channelId}`} value={{ channel: data, reload }}>
        {children}
      </StudioContext>
    )
  }
  return (
    <Page title={say(SHELL_WORDS.creatorCenter)}>
      <Feedback error={error} busy={loading} />
      {data && <StudioCopy>{say(SHELL_WORDS.noAccess)}</StudioCopy>}
      <StudioButton onPress={() => void reload()}>{say(SHELL_WORDS.retry)}</StudioButton>
      <StudioButton onPress={() => router.replace(href('/account/channels'))}>
        {say(SHELL_WORDS.yourChannels)}
      </StudioButton>
    </Page>
  )
}
