import { useState } from 'react'
import { Text } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { AssignedChannelRole } from '@/contract/channels'
import { useAction } from '@/design/pieces/useAction'
import { useFailureToastAfterLeaving } from '@/design/toast/useFailureToastAfterLeaving'
import { Choose } from '../Choose'
import { Feedback } from '../Feedback'
import { StudioButton } from '../StudioButton'
import { StudioCardItem, StudioSection } from '../StudioCard'
import { StudioField } from '../StudioField'
import { studioStyles } from '../studioStyles'
import { useStudioText } from '../useStudioText'
import { CHANNEL_TEAM_WORDS } from './channelTeamWords'

interface ChannelTeamProps {
  channelId: string
  /** Reloads the channel after a change to the team, because the viewer's own role may have changed. */
  reload: () => Promise<void>
}

const roleOf = (value: string): AssignedChannelRole => (value === 'OWNER' ? 'OWNER' : 'EDITOR')

/** Lists the members of a channel and their roles. Each change is saved immediately. */
export function ChannelTeam({ channelId, reload }: ChannelTeamProps) {
  const say = useStudioText(CHANNEL_TEAM_WORDS)
  const { viewer } = useVorda()
  const ask = useAsk()
  const path = `/api/beta/channels/${encodeURIComponent(channelId)}` as const
  const members = useRead<'channelMembers'>(viewer ? `${path}/members` : null)
  const [email, setEmail] = useState('')
  const [invitedRole, setInvitedRole] = useState<AssignedChannelRole>('EDITOR')
  const { busy, error, run } = useAction()
  const throwWithToast = useFailureToastAfterLeaving()

  const ifLost = 'sendAgain'
  const runChange = (request: () => Promise<unknown>, onSuccess?: () => void) =>
    void run(async () => {
      await request().catch((failure: unknown) => throwWithToast(say('team'), failure))
      onSuccess?.()
      await members.reload()
      await reload()
    })

  /** A null `role` removes the member from the team. */
  const setRole = (userId: string, role: AssignedChannelRole | null) =>
    runChange(() => ask<'channelRoles'>(`${path}/roles`, { body: { userId, role }, ifLost }))

  function invite() {
    const body = { email, role: invitedRole }
    runChange(
      () => ask<'addChannelMember'>(`${path}/members`, { body, ifLost }),
      // Clears the field, unless another address was typed during the request.
      () => setEmail(current => (current === email ? '' : current)),
    )
  }

  const roles = [
    {
      value: 'OWNER',
      label: say('owner'),
    },
    {
      value: 'EDITOR',
      label: say('editor'),
    },
  ]

  return (
    <StudioSection title={say('team')} description={say('about')}>
      <Feedback error={error ?? members.error} busy={busy || members.loading} />
      {members.data?.map(({ userId, name, role }) => (
        <StudioCardItem key={userId}>
          <Text style={studioStyles.label}>{name}</Text>
          <Choose
            label={say('role')}
            testID={`member-role-${userId}`}
            value={role}
            options={roles}
            disabled={busy}
            onChange={next => setRole(userId, roleOf(next))}
          />
          <StudioButton
            variant="danger"
            testID={`member-remove-${userId}`}
            disabled={busy}
            onPress={() => setRole(userId, null)}
          >
            {say('removeAccess')}
          </StudioButton>
        </StudioCardItem>
      ))}
      <StudioCardItem>
        <Text style={studioStyles.label}>{say('inviteMember')}</Text>
        <StudioField label={say('memberEmail')} value={email} onChange={setEmail} maxLength={254} />
        <Choose
          label={say('memberRole')}
          value={invitedRole}
          options={roles}
          onChange={next => setInvitedRole(roleOf(next))}
        />
        <StudioButton compact disabled={busy || !email.includes('@')} onPress={invite}>
          {say('addTeamMember')}
        </StudioButton>
      </StudioCardItem>
    </StudioSection>
  )
}
