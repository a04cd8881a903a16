import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { channelListAction } from '@/rules/channels/channelPages'
import type { HomeChannels } from '../useHomeChannels'

interface ChannelListEndProps {
  list: HomeChannels
  /** Number of channels that have loaded. */
  shown: number
  /** Called on a press, before loading starts. */
  onPress?: () => void
}

/**
 * The end of a channel list: a button to load more, retry or refresh, and a note when the list has changed.
 */
export function ChannelListFooter({ list, shown, onPress }: ChannelListEndProps) {
  const { locale } = useVorda()
  const { lastPage, error, loading, next, more, reload } = list
  const step = channelListAction({ lastPage, error: error ?? next.error }, shown)
  if (!step) return null

  const reading = loading || next.loading
  const take = { retry: next.error ? next.reload : reload, refresh: reload, more }[step]
  return (
    <>
      {step === 'refresh' && !reading && (
        <Copy muted spoken>
          {message(locale, 'channels.changed')}
        </Copy>
      )}
      <KButton
        disabled={reading}
        onPress={() => {
          onPress?.()
          void take?.()
        }}
      >
        {message(locale, reading ? 'channels.loading' : `channels.${step}`)}
      </KButton>
    </>
  )
}
