import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import { appRadius } from '@/design/appStyles'
import { useAction } from '@/design/pieces/useAction'
import { Bone } from '@/design/skeleton/Bone'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme } from '@/design/theme'
import { useTapGuard } from '@/platform/tapGuard'
import { channelRoleLabel } from '@/rules/studio/channelRoleLabel'
import { editableRole } from '@/rules/studio/editableRole'
import { ChannelForm } from '../ChannelForm'
import { Feedback } from '../Feedback'
import { openCreatorCenterOnWeb } from '../openCreatorCenterOnWeb'
import { Page } from '../Page'
import { OWN_CHANNELS_SCREEN_WORDS } from '../parts/ownChannelsScreenWords'
import { RetryButton } from '../RetryButton'
import { selectChannel } from '../selectChannel'
import { SignInButton } from '../SignInButton'
import { StudioButton } from '../StudioButton'
import { StudioCard } from '../StudioCard'
import { StudioText } from '../StudioText'
import { useStudioText } from '../useStudioText'

/** Lists the viewer's channels, each with a button that opens its creator center. */
export function OwnChannelsScreen() {
  const say = useStudioText(OWN_CHANNELS_SCREEN_WORDS)
  const { viewer } = useVorda()
  return (
    <Page testID="account-channels-screen" title={say('title')}>
      {viewer ? <ChannelList key={viewer.id} /> : <SignInButton />}
    </Page>
  )
}

function ChannelList() {
  const say = useStudioText(OWN_CHANNELS_SCREEN_WORDS)
  const { locale } = useVorda()
  const ask = useAsk()
  const { data, error, loading, reload } = useRead<'managedChannels'>('/api/beta/channels')
  const selection = useAction()
  const [creating, setCreating] = useState(false)
  // The second tap of a double tap must not close the form that the first one has opened.
  useTapGuard(creating)
  const empty = data?.length === 0

  const select = ({ id }: Channel) => selectChannel(ask, id)
  const manage = ({ id }: Channel) => openCreatorCenterOnWeb(`/${id}`)

  return (
    <>
      <StudioText>{say('about')}</StudioText>
      <Feedback error={selection.error ?? error} busy={selection.busy} />
      {!!error && <RetryButton onPress={() => void reload()} />}
      {/* The button that creates a channel is hidden until the list above it has loaded. Otherwise the list
          would push the button down. */}
      <Reveal ready={data !== null || !loading} skeleton={<Bone h={140} r={appRadius.card} />}>
        <View style={styles.list}>
          {data
            ?.filter(({ role }) => editableRole(role))
            .map(channel => (
              <StudioCard key={channel.id}>
                <StudioText>{`${channel.name} · @${channel.handle}`}</StudioText>
                <StudioText muted>{channelRoleLabel(channel.role, locale)}</StudioText>
                <StudioButton
                  compact
                  testID={`channel-${channel.id}`}
                  disabled={selection.busy}
                  onPress={() =>
                    void selection.run(
                      () => select(channel),
                      () => manage(channel),
                    )
                  }
                >
                  {say('manage')}
                </StudioButton>
              </StudioCard>
            ))}
          {empty && <StudioText>{say('first')}</StudioText>}
          <StudioButton variant={empty ? 'primary' : 'secondary'} onPress={() => setCreating(!creating)}>
            {say('create')}
          </StudioButton>
        </View>
      </Reveal>
      {creating && <ChannelForm onSaved={select} openNextPage={manage} />}
    </>
  )
}

const styles = StyleSheet.create({ list: { gap: theme.space[20] } })
