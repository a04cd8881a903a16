import { useEffect } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { web } from '@/design/theme'
import { fitFallbackTitle } from '@/rules/design/fitFallbackTitle'
import { useWorkPosterLayout, WORK_POSTER } from './useWorkPosterLayout'

interface WorkPosterProps {
  detail: Pick<WorkDetail, 'work' | 'creator'>
  art: string | null
  /**
   * True while the picture of the card that opened the page covers the poster. The poster then shows no grey
   * box while it loads.
   */
  underStandIn: boolean
  onDrawn?: () => void
}

/** The poster of a work, or its title and channel when it has no picture. */
export function WorkPoster({ detail: { work, creator }, art, underStandIn, onDrawn }: WorkPosterProps) {
  const { size, box } = useWorkPosterLayout()
  const { fontScale } = useWindowDimensions()
  useEffect(() => {
    if (!art) onDrawn?.() // without a picture, there is no load event to wait for
  }, [art, onDrawn])

  if (!art) {
    const padding = EDGE * size.width
    // The space below the channel's line. Divided by `fontScale`, because the system enlarges the title.
    const titleBox = {
      width: (size.width - 2 * padding) / fontScale,
      height: (size.height - 2 * padding) / fontScale - appText.label.lineHeight,
    }
    const { lines, ...titleStyle } = fitFallbackTitle(work.title, titleBox, appText.display.fontSize)
    return (
      <View style={[box, styles.drawn, { padding }]}>
        <Text numberOfLines={1} style={styles.channel}>
          {creator.name}
        </Text>
        <Text numberOfLines={lines} style={[styles.title, titleStyle]}>
          {work.title}
        </Text>
      </View>
    )
  }
  return (
    <View style={box}>
      <Artwork
        uri={art}
        // Cards load the poster with the same `cap`, so the file is usually in the cache already.
        cap={art === work.posterUrl ? 'match' : undefined}
        size={WORK_POSTER}
        style={size}
        instant
        // The picture of the card that opened the page covers the poster, so no grey box is needed.
        bare={underStandIn}
        onLoad={onDrawn}
      />
    </View>
  )
}

const EDGE = 0.12

const styles = StyleSheet.create({
  drawn: { justifyContent: 'flex-end', backgroundColor: web.surface2 },
  channel: { ...appText.label, color: web.text2, textAlign: 'center' },
  title: { ...appText.display, color: web.text1, textAlign: 'center' },
})
