import { StyleSheet, Text, View } from 'react-native'
import { useCreatorDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { formatCompactCount } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appText, appType } from '@/design/appStyles'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KMetaLine } from '@/design/kit/KMetaLine'
import { linkProps } from '@/design/navigation/linkProps'
import { theme, web } from '@/design/theme'
import { FollowControl } from '@/features/channels/FollowControl'
import { genreHref } from '@/rules/catalog/catalogSearchIntent'
import { genreLabel } from '@/rules/catalog/genres'
import { keywordLabel } from '@/rules/keywords/keywords'
import { ChannelLink } from './parts/ChannelLink'

interface WatchSheetProps {
  detail: WorkDetail
  /** What the item is, such as "Episode 3" or "Trailer". Null when the title already says so. */
  kind: string | null
  title: string
  description: string
  meta: readonly (string | null)[]
}

const MAX_TAGS = 5

/** The content of the sheet with details about an episode or video. */
export function WatchSheet({ detail: { work, creator }, kind, title, description, meta }: WatchSheetProps) {
  const { viewer, locale } = useVorda()
  const { data } = useCreatorDetail(creator.slug)
  const genres = work.genres.map(genre => genreLabel(genre, locale))
  const genreNames = new Set(genres.map(normalize))
  // The work's first tags. Those that repeat a genre are left out, not replaced.
  const tags = work.tags
    .slice(0, MAX_TAGS)
    .map(tag => ({ tag, label: keywordLabel(tag, locale) }))
    .filter(({ label }) => !genreNames.has(normalize(label)))
  const followers =
    data && message(locale, 'counts.followers', { count: formatCompactCount(data.followerCount, locale) })

  return (
    <View style={styles.sheet}>
      <View style={styles.head}>
        {kind !== null && <Text style={styles.kind}>{kind}</Text>}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <KMetaLine items={meta} numberOfLines={1} />
      </View>
      {description !== '' && (
        <Text selectable style={styles.text}>
          {description}
        </Text>
      )}
      {genres.length + tags.length > 0 && (
        <KChips>
          {genres.map(genre => (
            <View key={genre} style={styles.genre}>
              <Text style={styles.genreText}>{genre}</Text>
            </View>
          ))}
          {tags.map(({ tag, label }) => (
            <KChip key={tag} action {...linkProps(genreHref({ tag }))}>
              {`#${label}`}
            </KChip>
          ))}
        </KChips>
      )}
      <View style={styles.channel}>
        <ChannelLink creator={creator} size={40} line={followers} />
        <FollowControl
          key={`${viewer?.id}:${creator.id}`}
          creatorId={creator.id}
          initialFollowed={creator.followed}
          appearance="channel"
          size="m"
        />
      </View>
    </View>
  )
}

const normalize = (text: string) => text.trim().toLowerCase()

const rule = { borderColor: appLine.color, borderTopWidth: appLine.width, borderBottomWidth: appLine.width }

const styles = StyleSheet.create({
  sheet: { gap: theme.space[16] },
  head: { gap: theme.space[4] },
  kind: { ...appText.label, color: web.text2 },
  title: { ...appType.title, color: web.text1 },
  text: { ...appText.body, color: web.text2 },
  genre: { justifyContent: 'center' },
  genreText: { ...appText.label, color: web.text2 },
  channel: {
    ...rule,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    paddingVertical: theme.space[12],
  },
})
