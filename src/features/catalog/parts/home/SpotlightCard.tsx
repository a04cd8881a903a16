import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appColumn, appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { TextScrim } from '@/design/artwork/TextScrim'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { linkProps } from '@/design/navigation/linkProps'
import { kit, theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { firstNumberedEpisode } from '@/rules/catalog/firstNumberedEpisode'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { watchPath } from '@/rules/watch/watchPath'

interface SpotlightCardProps {
  detail: WorkDetail
  eyebrow: string
  width: number
  height: number
}

/** A large card of one work, with a button that plays it. */
export function SpotlightCard({ detail: { work, episodes }, eyebrow, width, height }: SpotlightCardProps) {
  const { locale } = useVorda()
  const large = useLargeText()
  const { slug, title, synopsis } = work
  // The first episode, or the trailer, which has the number 0, if there is no episode yet.
  const episode = firstNumberedEpisode(episodes)
  const isTrailer = episode?.number === 0
  const isWide = width > height
  const workPath = `/work/${slug}`
  return (
    <View accessibilityLabel={metaLine([eyebrow, title])} style={[styles.card, { width, height }]}>
      <Pressable {...linkProps(workPath)} accessibilityLabel={title} style={StyleSheet.absoluteFill}>
        {/* Faces are mostly in the upper part of a poster, so the card crops its foot. A wide card would show
            too little of a poster. */}
        <Artwork uri={workArtwork(work, isWide)} style={{ width, height: isWide ? height : 1.5 * width }} />
      </Pressable>
      <View style={styles.panel}>
        {/* Large text may overlap the title that is printed on the poster, so it needs a darker background. */}
        <TextScrim head={large ? '#000000d9' : '#00000080'} foot="#000000eb" />
        <Text style={styles.eyebrow}>{eyebrow}</Text>
        <Text {...linkProps(workPath)} numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {!!synopsis && (
          <Text numberOfLines={3} style={styles.synopsis}>
            {synopsis}
          </Text>
        )}
        <KButton
          variant="primary"
          // A work without episodes keeps the label "Play episode 1", but the button opens its page.
          onPress={() => goTo(episode ? watchPath(episode.id) : workPath)}
          layout={styles.play}
        >
          <Icon name="play" size={16} color={kit.primaryFg} filled />
          {message(locale, isTrailer ? 'workCreator.watchTrailer' : 'channel.playEpisodeOne')}
        </KButton>
      </View>
    </View>
  )
}

const TEXT_SHADOW = {
  textShadowColor: web.scrim,
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 6,
} as const

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    justifyContent: 'flex-end',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  panel: { padding: theme.space[16], gap: theme.space[4], pointerEvents: 'box-none' },
  eyebrow: { ...appText.captionBold, ...TEXT_SHADOW, color: web.text1 },
  title: { ...appText.display, ...TEXT_SHADOW, color: web.text1 },
  synopsis: { ...appText.label, ...TEXT_SHADOW, maxWidth: appColumn.maxWidth, color: web.text1 },
  play: { alignSelf: 'flex-start', marginTop: theme.space[12] },
})
