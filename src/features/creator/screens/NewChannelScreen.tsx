import { router } from 'expo-router'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Session } from '@/design/pieces/Session'
import { ChannelForm } from '../ChannelForm'
import { Page } from '../Page'
import { selectChannel } from '../selectChannel'
import { StudioText } from '../StudioText'

/** Creates the viewer's first channel or, with `additional`, another one. */
export function NewChannelScreen({ additional }: { additional: boolean }) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const title = additional ? 'channelAccounts.createAdditionalChannel' : 'channelForm.createChannel'
  return (
    <Page testID="new-channel-screen" title={message(locale, title)}>
      <Session>
        {additional && (
          <>
            <StudioText>{message(locale, 'channelForm.additionalLead')}</StudioText>
            <StudioText muted>{message(locale, 'channelForm.additionalHelp')}</StudioText>
          </>
        )}
        <ChannelForm
          key={viewer?.id}
          onSaved={({ id }) => selectChannel(ask, id)}
          openNextPage={() => router.dismissTo('/account/channels')}
        />
      </Session>
    </Page>
  )
}
