import { useDeferredValue, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { message } from '@/copy/message'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { theme, web } from '@/design/theme'
import { channelWords } from '@/rules/channels/channelWords'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { phrase } from '@/rules/phrase'
import { ChannelClips } from '../../ChannelClips'
import { ChannelFeed } from '../../ChannelFeed'
import { Featured } from '../../Featured'
import { ChannelSection } from '../ChannelSection'
import { ChannelHead } from './ChannelHead'
import { AllSeries, EmptySeries, PosterGrid } from './ChannelWorks'
import { LatestEpisodes } from './LatestEpisodes'

export type ChannelTab = 'home' | 'works' | 'shorts' | 'feed'

interface ChannelArchiveProps {
  channel: CreatorDetail
  firstTab: ChannelTab
  onSaved: () => void
}

/** The content of a channel's page: its head, and tabs with its series, shorts and posts. */
export function ChannelArchive({ channel, firstTab, onSaved }: ChannelArchiveProps) {
  const { locale } = useVorda()
  const [tab, setTab] = useState(firstTab)
  // Deferred, so that a pressed tab reacts at once and its content renders afterwards.
  const shownTab = useDeferredValue(tab)
  const labels = {
    home: message(locale, 'common.home'),
    works: message(locale, 'channel.series'),
    shorts: contentTerm('shorts', locale),
    feed: message(locale, 'myChannel.feedTab'),
  }
  const panels = {
    home: <HomeTab channel={channel} onTab={setTab} />,
    works: <AllSeries channel={channel} />,
    shorts: <ChannelClips key={locale} channel={channel} />,
    feed: <ChannelFeed key={locale} channel={channel} />,
  }
  return (
    <View>
      <ChannelHead channel={channel} onSaved={onSaved} />
      <KTabs inset={web.gutter} layout={styles.tabs}>
        {(Object.keys(labels) as ChannelTab[]).map(key => (
          <KTab key={key} selected={key === tab} onPress={() => setTab(key)}>
            {labels[key]}
          </KTab>
        ))}
      </KTabs>
      {panels[shownTab]}
    </View>
  )
}

const MAX_HOME_WORKS = 6

function HomeTab({ channel, onTab }: { channel: CreatorDetail; onTab: (tab: ChannelTab) => void }) {
  const { locale } = useVorda()
  const { id, slug, name, featuredWorkId, workCount } = channel
  // The service sends these works without their channel.
  const works = channel.works.map(work => ({ ...work, channel: { id, slug, name } }))
  const shownWorks = works.slice(0, MAX_HOME_WORKS)
  const featuredWork = works.find(work => work.id === featuredWorkId) ?? works[0]
  const viewAll = { label: phrase(channelWords.viewAllSeries, locale), onPress: () => onTab('works') }
  return (
    <>
      {featuredWork ? (
        <>
          <Featured work={featuredWork} />
          <ChannelSection
            title={message(locale, 'channel.series')}
            action={workCount > shownWorks.length ? viewAll : undefined}
          >
            <PosterGrid works={shownWorks} />
          </ChannelSection>
          <LatestEpisodes channel={channel} />
        </>
      ) : (
        <EmptySeries channel={channel} />
      )}
      <ChannelClips key={locale} channel={channel} onViewAll={() => onTab('shorts')} />
    </>
  )
}

const styles = StyleSheet.create({ tabs: { marginHorizontal: -web.gutter, marginBottom: theme.space[20] } })
