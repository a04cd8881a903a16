import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { channelListAction } from '@/rules/channels/channelPages'
import type { HomeChannels } from '../useHomeChannels'

interface ChannelListFooterProps {
  list: HomeChannels
  /** Number of channels that have loaded. */
  loadedCount: number
  /** Called on a press, before loading starts. */
  onPress?: () => void
}

/**
 * The end of a channel list: a button to load more, retry or refresh, and a note when the list has changed.
 */
export function ChannelListFooter({ list, loadedCount, onPress }: ChannelListFooterProps) {
  const { locale } = useVorda()
  const { lastPage, error, loading, next, more, reload } = list
  const action = channelListAction({ lastPage, error: error ?? next.error }, loadedCount)
  if (!action) return null

  const isLoading = loading || next.loading
  const runAction = { retry: next.error ? next.reload : reload, refresh: reload, more }[action]
  return (
    <>
      {action === 'refresh' && !isLoading && (
        <Copy muted spoken>
          {message(locale, 'channels.changed')}
        </Copy>
      )}
      <KButton
        disabled={isLoading}
        onPress={() => {
          onPress?.()
          void runAction?.()
        }}
      >
        {message(locale, isLoading ? 'channels.loading' : `channels.${action}`)}
      </KButton>
    </>
  )
}
