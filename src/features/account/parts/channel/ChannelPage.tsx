import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useCreatorDetail } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import type { Channel } from '@/contract/channels'
import { message } from '@/copy/message'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { LoadState } from '@/design/pieces/LoadState'
import { ChannelPageSkeleton } from '@/design/skeleton/ChannelPageSkeleton'
import { PosterGridSkeleton } from '@/design/skeleton/PosterGridSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { ChannelClips } from '@/features/channels/ChannelClips'
import { ChannelFeed } from '@/features/channels/ChannelFeed'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { ProfileSheet } from '../../ProfileSheet'
import { MyChannelHead, type ChannelActionProps } from './MyChannelHead'
import { ChannelWorks, ShortsEmpty, WorksEmpty } from './ChannelWorks'

type ChannelTab = 'works' | 'shorts' | 'feed'
const TABS = ['works', 'shorts', 'feed'] as const

/**
 * Returns the channel's public page as far as the app already knows it. Shown until the real page has loaded.
 */
const placeholderDetail = (channel: Channel): CreatorDetail => ({
  id: channel.id,
  slug: channel.handle,
  name: channel.name,
  bio: channel.bio,
  imageUrl: channel.imageUrl,
  bannerUrl: channel.bannerUrl,
  links: channel.links,
  youtubeUrl: null,
  followed: false,
  works: [],
  followerCount: 0,
  episodeCount: 0,
  workCount: 0,
  canEdit: canManageChannel(channel.role, 'EDIT_CONTENT'),
  featuredWorkId: channel.featuredWorkId ?? null,
})

interface ChannelPageProps extends ChannelActionProps {
  channel: Channel
}

/** The page of one of the viewer's own channels. */
export function ChannelPage({ channel, ...actionProps }: ChannelPageProps) {
  const { locale } = useVorda()
  const { id, handle, role } = channel
  const [tab, setTab] = useState<ChannelTab>('works')
  const [editing, setEditing] = useState(false)
  const detail = useCreatorDetail(handle)
  const catalog = useRead<'catalog'>(
    `/api/catalog?channelId=${encodeURIComponent(id)}&limit=60&locale=${locale}`,
  )
  const requestsSettled = useRequestsSettled([detail, catalog], `${id} ${locale}`)
  const works = catalog.data?.works ?? []
  const labels = {
    works: message(locale, 'channel.series'),
    shorts: contentTerm('shorts', locale),
    feed: message(locale, 'myChannel.feedTab'),
  }
  const publicChannel = detail.data ?? placeholderDetail(channel)
  if (!requestsSettled) {
    return (
      <SkeletonWhen when>
        <ChannelPageSkeleton padded={false} />
      </SkeletonWhen>
    )
  }
  return (
    <View>
      <MyChannelHead
        channel={channel}
        detail={detail.data}
        loading={detail.loading}
        onEdit={() => setEditing(true)}
        {...actionProps}
      />
      {canManageChannel(role, 'SETTINGS') && (
        <ProfileSheet
          visible={editing}
          channelId={id}
          onSaved={() => void detail.reload()}
          onClose={() => setEditing(false)}
        />
      )}
      <KTabs inset={web.gutter} layout={styles.tabs}>
        {TABS.map(name => (
          <KTab
            key={name}
            testID={`my-channel-tab-${name}`}
            selected={name === tab}
            count={name === 'works' && works.length > 0 ? works.length : undefined}
            onPress={() => setTab(name)}
          >
            {labels[name]}
          </KTab>
        ))}
      </KTabs>
      {tab === 'works' &&
        (works.length > 0 ? (
          <ChannelWorks channel={channel} works={works} />
        ) : catalog.data ? (
          <WorksEmpty channel={channel} />
        ) : (
          <LoadState state={catalog} skeleton={<PosterGridSkeleton padded={false} />} />
        ))}
      {tab === 'shorts' && (
        <ChannelClips
          key={`${id}:${locale}`}
          channel={publicChannel}
          heading={false}
          empty={<ShortsEmpty channel={channel} />}
        />
      )}
      {tab === 'feed' && <ChannelFeed key={`${id}:${locale}`} channel={publicChannel} />}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { marginHorizontal: -web.gutter, marginTop: theme.space[24], marginBottom: theme.space[20] },
})
