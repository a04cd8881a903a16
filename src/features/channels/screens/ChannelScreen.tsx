import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useCreatorDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { ChannelPageSkeleton } from '@/design/skeleton/ChannelPageSkeleton'
import { web } from '@/design/theme'
import { channelWords } from '@/rules/channels/channelWords'
import { phrase } from '@/rules/phrase'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { DetailConsumerNavigation } from '@/frame/DetailConsumerNavigation'
import { ChannelArchive } from '../parts/page/ChannelArchive'

interface ChannelScreenProps {
  slug: string
  /** True to open the tab with the channel's posts. */
  feed?: boolean
}

export function ChannelScreen({ slug, feed = false }: ChannelScreenProps) {
  const { viewer } = useVorda()
  const read = useCreatorDetail(slug)
  const { data: channel, status } = read
  return (
    <>
      <ConsumerPage back testID="channel-screen">
        <View style={styles.column}>
          {status === 404 ? (
            <ChannelMissing />
          ) : (
            <LoadState state={read} skeleton={channel ? undefined : <ChannelPageSkeleton padded={false} />} />
          )}
          {channel && (
            <ChannelArchive
              key={`${channel.id}:${viewer?.id}`}
              channel={channel}
              firstTab={feed ? 'feed' : 'home'}
              onSaved={() => void read.reload()}
            />
          )}
        </View>
      </ConsumerPage>
      <DetailConsumerNavigation />
    </>
  )
}

function ChannelMissing() {
  const { locale } = useVorda()
  return (
    <EmptyShowcase
      art="channels"
      title={phrase(channelWords.missing, locale)}
      action={
        <>
          <KLinkButton size="s" variant="primary" href="/channels">
            {message(locale, 'channel.exploreChannels')}
          </KLinkButton>
          <KButton size="s" accessibilityRole="link" onPress={() => router.navigate('/(consumer)')}>
            {message(locale, 'channel.goHome')}
          </KButton>
        </>
      }
    >
      {phrase(channelWords.missingHint, locale)}
    </EmptyShowcase>
  )
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: web.gutter, paddingTop: appSpace.block },
})
