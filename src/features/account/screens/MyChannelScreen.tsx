import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import { LoadState } from '@/design/pieces/LoadState'
import { Session } from '@/design/pieces/Session'
import { useAction } from '@/design/pieces/useAction'
import { ChannelPageSkeleton } from '@/design/skeleton/ChannelPageSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { openCreatorCenterOnWeb } from '@/features/creator/openCreatorCenterOnWeb'
import { selectChannel } from '@/features/creator/selectChannel'
import { myChannelOf } from '@/rules/account/myChannel'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { DetailConsumerNavigation } from '@/frame/DetailConsumerNavigation'
import { useMyChannel } from '../MyChannelProvider'
import { ChannelPage } from '../parts/channel/ChannelPage'
import { NoChannel } from '../parts/channel/NoChannel'

/** The page of the viewer's current channel, with buttons to switch to their other ones. */
export function MyChannelScreen() {
  const { viewer } = useVorda()
  const { current } = useMyChannel()
  return (
    <>
      {/* The changed `view` scrolls to the top when the viewer switches to another channel. */}
      <ConsumerPage back testID="my-channel-screen" view={current?.id}>
        <View style={styles.column}>
          <Session>{viewer && <MyChannel />}</Session>
        </View>
      </ConsumerPage>
      <DetailConsumerNavigation />
    </>
  )
}

function MyChannel() {
  const ask = useAsk()
  const list = useRead<'managedChannels'>('/api/beta/channels')
  const entry = useRead<'studioEntry'>('/api/beta/studio/entry')
  // The last pressed button: "manage", or the id of a channel.
  const [pressedButton, setPressedButton] = useState<string | null>(null)
  const { busy, error, run } = useAction()

  if (list.error && !list.data) return <LoadState state={list} />
  const { channels, current } = myChannelOf(list, entry)
  // True until it is known which of several channels is the current one.
  const isCurrentUnknown = channels.length > 1 && entry.loading && !entry.data && !entry.error
  if (!list.data || isCurrentUnknown) {
    return (
      <SkeletonWhen when>
        <ChannelPageSkeleton padded={false} />
      </SkeletonWhen>
    )
  }
  if (!current) return <NoChannel />

  const choose = ({ id }: Channel, action: 'manage' | 'switch') =>
    run(
      async () => {
        setPressedButton(action === 'manage' ? action : id)
        await selectChannel(ask, id)
      },
      // Runs only if the viewer is still on this page.
      () => {
        if (action === 'manage') openCreatorCenterOnWeb(`/${id}`)
      },
    )

  return (
    <>
      {entry.error && !entry.data && <LoadState state={entry} />}
      <ChannelPage
        key={current.id}
        channel={current}
        others={channels.filter(channel => channel !== current)}
        pending={busy ? pressedButton : null}
        error={error}
        onManage={() => void choose(current, 'manage')}
        onPick={channel => void choose(channel, 'switch')}
      />
    </>
  )
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: web.gutter, paddingTop: theme.space[12] },
})
