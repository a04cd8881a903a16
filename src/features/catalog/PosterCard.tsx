import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import type { WorkCard } from '@/contract/workCards'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSpace, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { ArtworkFallback } from '@/design/artwork/ArtworkFallback'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { isAdultRating } from '@/rules/auth/ageRules'
import { workTarget } from '@/rules/catalog/cardTarget'
import { isFresh } from '@/rules/catalog/isFresh'
import { workArtwork, isWorkAgeLocked } from '@/rules/catalog/workArtwork'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'
import { Badges } from './Badges'
import { LockCover } from './LockCover'
import { PosterZoomSource } from './PosterZoomSource'
import { useCardZoom } from './useCardZoom'
import { CARD } from './useCardSizes'

/** A work from any list of the service. Only catalog lists include its channel and latest episode. */
export type PosterWork = WorkCard & Partial<Pick<CatalogWorkCard, 'channel' | 'latestEpisode'>>

export interface PosterCardProps {
  work: PosterWork
  /**
   * Text under the title; none by default. If `meta` is an empty string, the card shows the channel and the
   * number of episodes.
   */
  meta?: string
  /** Reserves two lines for `meta`, so that the cards of a grid row line up. */
  level?: boolean
  /** What a screen reader says instead of the title. */
  label?: string
  accessibilityRole?: 'button' | 'link'
  badge?: string
  /** Shows only the poster, without title and `meta`. */
  plain?: boolean
  width?: number
}

/** A work's poster and title. A press opens the work's page. */
export function PosterCard({
  work,
  meta,
  level = false,
  label,
  accessibilityRole = 'button',
  badge,
  plain = false,
  width = CARD.poster,
}: PosterCardProps) {
  const { locale } = useVorda()
  const large = useLargeText()
  const { slug, title, rating, episodeCount, channel } = work
  const picture = workArtwork(work)
  // `cap` chooses the poster's file. The work's page uses the same one, so the file is usually in the cache.
  const cap = picture === work.posterUrl ? 'match' : undefined
  const { id, art, open } = useCardZoom(workTarget(slug), picture, cap)
  const box = { width, height: 1.5 * width }
  const adult = isAdultRating(rating)
  const defaultMeta = () =>
    metaLine([channel?.name, episodeCount > 0 && episodeTotalLabel(episodeCount, locale)])
  const metaText = plain || meta === undefined ? undefined : meta || defaultMeta()
  const fallback = <ArtworkFallback title={title} maxFontSize={theme.fontSize[14]} />

  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      accessibilityLabel={metaLine([
        label ?? title,
        adult && message(locale, 'homeShelves.adultsOnly'),
        metaText,
      ])}
      onPress={open}
      style={{ width }}
    >
      <PosterZoomSource id={id}>
        <View ref={art} collapsable={false} style={[styles.art, box]}>
          {picture ? <Artwork uri={picture} cap={cap} style={box} fallback={fallback} /> : fallback}
          {isWorkAgeLocked(work) && <LockCover />}
          <Badges adult={adult} fresh={!plain && isFresh(work)} badge={badge} />
        </View>
      </PosterZoomSource>
      {!plain && (
        <Text numberOfLines={large ? 2 : 1} style={styles.title}>
          {title}
        </Text>
      )}
      {metaText !== undefined && <Meta level={level}>{metaText}</Meta>}
    </Pressable>
  )
}

/**
 * Shows a text like "Channel · 12 episodes". Its first part is a text of its own, so that a long name is cut
 * off and the rest stays visible. The rest wraps onto a second line if needed. With `level`, it is always on
 * a second line.
 */
function Meta({ level, children }: { level: boolean; children: string }) {
  const large = useLargeText()
  const { fontScale } = useWindowDimensions()
  // Translated texts, such as "Channel · EP.3 out", arrive whole and are split here.
  const [firstPart = '', ...otherParts] = children.split(' · ')
  const hasOnePart = otherParts.length === 0
  const parts = [
    <Text key="first" numberOfLines={level && hasOnePart ? 2 : 1} style={[styles.meta, styles.part]}>
      {firstPart}
    </Text>,
    !hasOnePart && (
      <Text key="others" numberOfLines={large ? 2 : 1} style={[styles.meta, styles.part]}>
        {otherParts.join(' · ')}
      </Text>
    ),
  ]
  return (
    <View style={level && { minHeight: 2 * LINE * fontScale }}>
      {level ? parts : <DotSeparatedRow look={styles.meta}>{parts}</DotSeparatedRow>}
    </View>
  )
}

/** Height of one line of `Meta` with the gap above it. */
const LINE = appText.caption.lineHeight + theme.space[2]

const styles = StyleSheet.create({
  art: { overflow: 'hidden', borderRadius: appRadius.media, backgroundColor: web.surface2 },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
  part: { flexShrink: 1 },
  meta: { ...appText.caption, color: web.text3, marginTop: theme.space[2] },
})
