import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { web } from '@/design/theme'
import { hasLongWord } from '@/rules/design/hasLongWord'
import { useWorkPoster, WORK_POSTER } from './useWorkPoster'

interface WorkPosterProps {
  detail: Pick<WorkDetail, 'work' | 'creator'>
  art: string | null
  /** The card's picture lies over it, so an empty place must not show. */
  underStandIn: boolean
  onDrawn?: () => void
}

/** The poster of a work; without a picture its title and channel stand in. */
export function WorkPoster({ detail: { work, creator }, art, underStandIn, onDrawn }: WorkPosterProps) {
  const { size, box } = useWorkPoster()
  useEffect(() => {
    if (!art) onDrawn?.()
  }, [art, onDrawn])

  if (!art) {
    return (
      <View style={[box, styles.drawn]}>
        <Text numberOfLines={1} style={styles.channel}>
          {creator.name}
        </Text>
        <Text numberOfLines={3} style={[styles.title, hasLongWord(work.title) && styles.smaller]}>
          {work.title}
        </Text>
      </View>
    )
  }
  return (
    <View style={box}>
      <Artwork
        uri={art}
        /** As the card asks for it, so that the file is there already. */
        cap={art === work.posterUrl ? 'match' : undefined}
        size={WORK_POSTER}
        style={size}
        instant
        bare={underStandIn}
        onLoad={onDrawn}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  drawn: { justifyContent: 'flex-end', padding: '12%', backgroundColor: web.surface2 },
  channel: { ...appText.label, color: web.text2, textAlign: 'center' },
  title: { ...appText.display, color: web.text1, textAlign: 'center' },
  smaller: appText.headline,
})
