import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { channelStep } from '@/rules/channels/channelPages'
import type { HomeChannels } from './useHomeChannels'

interface ChannelListEndProps {
  list: HomeChannels
  /** How many channels stand above. */
  shown: number
  /** Told of a press, before the read begins. */
  onPress?: () => void
}

/** What stands under a list of channels: whether it has changed, and the button that reads on. */
export function ChannelListEnd({ list, shown, onPress }: ChannelListEndProps) {
  const { locale } = useVorda()
  const step = channelStep(list, shown)
  if (!step) return null

  const take = { retry: list.reload, refresh: list.refresh, more: list.more }[step]
  return (
    <>
      {step === 'refresh' && !list.loading && (
        <Copy muted spoken>
          {message(locale, 'channels.changed')}
        </Copy>
      )}
      <KButton
        disabled={list.loading}
        onPress={() => {
          onPress?.()
          void take()
        }}
      >
        {message(locale, list.loading ? 'channels.loading' : `channels.${step}`)}
      </KButton>
    </>
  )
}
