import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useWorkDetail, useWorkVideos } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { WorkCard } from '@/contract/workCards'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { GradientScrim } from '@/design/artwork/GradientScrim'
import { TextScrim } from '@/design/artwork/TextScrim'
import { Icon } from '@/design/icons/Icon'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { goTo } from '@/design/navigation/goTo'
import { kit, theme, web } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { useLargeScreen } from '@/design/useLargeScreen'
import { useLargeText } from '@/design/useLargeText'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { channelWords } from '@/rules/channels/channelWords'
import { featuredSeriesAction } from '@/rules/channels/featuredSeriesAction'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'
import { keywordLabel } from '@/rules/keywords/keywords'
import { phrase } from '@/rules/phrase'

/** In points. On large screens, a card as high as on phones would not fit into the window. */
const LARGE_SCREEN_HEIGHT = 520

/** The series that a channel features on its page, with a button to watch it. */
export function Featured({ work }: { work: WorkCard }) {
  const { locale } = useVorda()
  const large = useLargeText()
  const { slug, title, synopsis, tags, episodeCount } = work
  const detail = useWorkDetail(slug)
  // The button plays a short or trailer only if the series has no episodes.
  const videos = useWorkVideos(episodeCount === 0 ? work.id : null)
  // A list that failed to load is null here, so the button plays nothing from it.
  const { label, path, plays } = featuredSeriesAction(work, {
    episodes: detail.error ? null : (detail.data?.episodes ?? null),
    videos: videos.error ? null : videos.data,
  })
  const keywords = tags.slice(0, 2).map(tag => `#${keywordLabel(tag, locale)}`)
  const meta = metaLine([episodeCount > 0 && episodeTotalLabel(episodeCount, locale), keywords.join(' ')])
  const heading = phrase(channelWords.featured, locale)
  const columnWidth = useColumnWidth()
  const isLargeScreen = useLargeScreen()
  // Taller for large text, which would otherwise cover the title on the poster.
  const height = (large ? 1.2 : 1) * (isLargeScreen ? LARGE_SCREEN_HEIGHT : 1.25 * columnWidth)
  return (
    <View role="region" accessibilityLabel={heading} style={[styles.card, { height }]}>
      {/* Screen readers skip the picture. The button below opens the series or one of its videos. */}
      <Pressable aria-hidden tabIndex={-1} onPress={() => goTo(`/work/${slug}`)} style={styles.fill}>
        <Artwork uri={workArtwork(work, isLargeScreen)} style={isLargeScreen ? styles.fill : styles.poster} />
      </Pressable>
      <GradientScrim color={web.canvas} stops={FADE_STOPS} />
      <View style={styles.words}>
        {/* Large text extends above the gradient, so it gets an additional dark background. */}
        {large && <TextScrim head="#00000099" />}
        <Text numberOfLines={1} style={styles.eyebrow}>
          {heading}
        </Text>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {!!synopsis && (
          <Text numberOfLines={2} style={styles.synopsis}>
            {synopsis}
          </Text>
        )}
        {!!meta && (
          <Text numberOfLines={1} style={styles.meta}>
            {meta}
          </Text>
        )}
        <KLinkButton size="l" variant="primary" href={path} layout={styles.button}>
          {plays && <Icon name="play" filled size={16} color={kit.primaryFg} />}
          {message(locale, label)}
        </KLinkButton>
      </View>
    </View>
  )
}

const FADE_STOPS = [
  [0.35, 0],
  [0.62, 0.75],
  [1, 0.96],
] as const

const TEXT_SHADOW = {
  textShadowColor: web.scrim,
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 6,
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  fill: StyleSheet.absoluteFill,
  /**
   * The poster is taller than the card, so its bottom is cut off. The title at the top of the poster stays
   * visible.
   */
  poster: { width: '100%', aspectRatio: 2 / 3 },
  words: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: theme.space[6],
    padding: theme.space[16],
    pointerEvents: 'box-none',
  },
  eyebrow: { ...appText.captionBold, color: web.text1, ...TEXT_SHADOW },
  title: { ...appText.display, color: web.text1, ...TEXT_SHADOW },
  synopsis: { ...appText.label, color: web.text2 },
  meta: { ...appText.caption, color: web.text3 },
  button: { marginTop: theme.space[8] },
})
