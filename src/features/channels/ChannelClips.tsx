import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail, PublicChannelVideo } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSpace, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { ArtworkFallback } from '@/design/artwork/ArtworkFallback'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme, web } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { useLargeScreen } from '@/design/useLargeScreen'
import { useTitleLines } from '@/design/useLargeText'
import { Badges } from '@/features/catalog/Badges'
import { LockCover } from '@/features/catalog/LockCover'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { shortVideoPath } from '@/rules/catalog/workPaths'
import { channelWords } from '@/rules/channels/channelWords'
import { contentAdult, contentAgeLocked } from '@/rules/episodes/ageLock'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { phrase } from '@/rules/phrase'
import { creatorCenterPath, ChannelSection, StudioAction } from './parts/ChannelSection'

const MAX_PREVIEW_CLIPS = 5

/** Height of a short's picture for each point of its width. */
const PICTURE_HEIGHT_RATIO = 14 / 9

interface ChannelClipsProps {
  channel: Pick<CreatorDetail, 'id' | 'name' | 'canEdit'>
  /** Called by "View all". If set, only the first few shorts are shown, or nothing if there are none. */
  onViewAll?: () => void
  /** Shown instead of the default text when the channel has no shorts. */
  empty?: ReactNode
  heading?: boolean
}

/** The shorts of a channel, or only the first few if `onViewAll` is given. */
export function ChannelClips({ channel, onViewAll, empty, heading = true }: ChannelClipsProps) {
  const { locale } = useVorda()
  const feed = usePages<'publicChannelVideos'>(
    start => `/api/beta/channels/${encodeURIComponent(channel.id)}/videos?offset=${start}&locale=${locale}`,
  )
  const { rows, complete, status, more: loadMore } = feed
  const isPreview = onViewAll !== undefined
  const hasNoClips = (complete && rows.length === 0) || status === 404

  if (hasNoClips) {
    if (empty) return empty
    return isPreview ? null : <NoClips channel={channel} />
  }
  const clips = isPreview ? rows.slice(0, MAX_PREVIEW_CLIPS) : rows
  const content = (
    <>
      <Reveal ready={clips.length > 0}>
        <View style={styles.grid}>
          {clips.map(clip => (
            <ChannelClipCard key={clip.id} clip={clip} />
          ))}
        </View>
      </Reveal>
      <LoadState state={[feed, feed.next]} skeleton={rows.length === 0 ? <ClipGridSkeleton /> : undefined} />
      {!isPreview && loadMore && (
        <KButton size="s" onPress={loadMore} layout={styles.more}>
          {message(locale, 'channel.moreShorts')}
        </KButton>
      )}
    </>
  )
  if (!heading) return <View style={styles.alone}>{content}</View>
  const viewAll = onViewAll && { label: phrase(channelWords.viewAllShorts, locale), onPress: onViewAll }
  return (
    <ChannelSection title={contentTerm('shorts', locale)} first={!isPreview} action={viewAll}>
      {content}
    </ChannelSection>
  )
}

function NoClips({ channel }: Pick<ChannelClipsProps, 'channel'>) {
  const { locale } = useVorda()
  // Null when the viewer can't edit the channel.
  const centerPath = creatorCenterPath(channel)
  return (
    <EmptyShowcase
      art="shorts"
      title={phrase(channelWords.newHome, locale)}
      action={centerPath && <StudioAction href={centerPath} label={message(locale, 'channel.addShorts')} />}
    >
      {phrase(channelWords.noShorts, locale, { name: channel.name })}
    </EmptyShowcase>
  )
}

function ChannelClipCard({ clip }: { clip: PublicChannelVideo }) {
  const titleLines = useTitleLines(1)
  const columns = useLargeScreen() ? 4 : 2
  const width = (useColumnWidth() - (columns - 1) * web.gap) / columns
  const { locale } = useVorda()
  const { title, workSlug, workTitle } = clip
  const box = { width, height: width * PICTURE_HEIGHT_RATIO }
  // The service sends a short without its work's artwork and rating, so `null` and `''` replace them here.
  const picture = cardThumbnail(clip, null)
  const adult = contentAdult(clip, '')
  const isAgeLocked = contentAgeLocked(clip, '')
  // Shown in place of a missing picture. Contains no title if the short is locked, because `LockCover` would
  // cover the title.
  const fallback = (
    <ArtworkFallback title={isAgeLocked ? undefined : title} maxFontSize={theme.fontSize[14]} />
  )
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([title, adult && message(locale, 'homeShelves.adultsOnly'), workTitle])}
      onPress={() => goTo(shortVideoPath(clip, { slug: workSlug }))}
      style={{ width }}
    >
      <View style={[styles.art, box]}>
        {picture ? <Artwork uri={picture} style={box} fallback={fallback} /> : fallback}
        {isAgeLocked && <LockCover />}
        <Badges adult={adult} />
      </View>
      <Text numberOfLines={2 * titleLines} style={styles.title}>
        {title}
      </Text>
      <Text numberOfLines={titleLines} style={styles.work}>
        {workTitle}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  alone: { gap: theme.space[14] },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: web.gap, rowGap: theme.space[16] },
  more: { alignSelf: 'center' },
  art: { overflow: 'hidden', borderRadius: appRadius.media, backgroundColor: web.surface2 },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
  work: { ...appText.caption, color: web.text3, marginTop: theme.space[2] },
})
