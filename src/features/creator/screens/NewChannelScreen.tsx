import { router } from 'expo-router'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Session } from '@/design/pieces/Session'
import { ChannelForm } from '../ChannelForm'
import { Page } from '../Page'
import { selectChannel } from '../selectChannel'
import { StudioCopy } from '../StudioCopy'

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
            <StudioCopy>{message(locale, 'channelForm.additionalLead')}</StudioCopy>
            <StudioCopy muted>{message(locale, 'channelForm.additionalHelp')}</StudioCopy>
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
