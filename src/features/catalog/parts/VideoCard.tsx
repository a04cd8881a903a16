import { Pressable, StyleSheet, Text } from 'react-native'
import { metaLine } from '@/copy/format'
import { appSpace, appText } from '@/design/appStyles'
import { KThumb, type KThumbProps } from '@/design/kit/KThumb'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { CARD } from '../useCardSizes'

interface VideoCardProps extends Pick<KThumbProps, 'image' | 'time' | 'progress' | 'ageLabel'> {
  title: string
  /** Name of the episode or special. */
  videoTitle: string
  label: string
  href: string
}

/** A wide card with a title and the name of a video. A press plays the video. */
export function VideoCard({ title, videoTitle, label, href, ...thumb }: VideoCardProps) {
  const large = useLargeText()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([label, thumb.ageLabel])}
      onPress={() => goTo(href)}
      style={styles.card}
    >
      <KThumb {...thumb} ratio="wide" fallback={title} layout={styles.thumb} />
      <Text numberOfLines={large ? 2 : 1} style={styles.title}>
        {title}
      </Text>
      <Text numberOfLines={large ? 2 : 1} style={styles.video}>
        {videoTitle}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { width: CARD.episode },
  thumb: { width: CARD.episode },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
  video: { ...appText.caption, color: web.text3, marginTop: theme.space[2] },
})
