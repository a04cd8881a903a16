import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { indexRange } from '@/design/skeleton/indexRange'
import { theme, web } from '@/design/theme'
import { links } from '@/platform/links'
import type { FigureLayout, PostFigure, PostPicture } from '@/rules/channels/parsePostFigure'
import type { PostCopy } from '../../usePostCopy'
import { BodyImage } from './BodyImage'
import type { OpenPicturesHandler } from './Lightbox'
import { Slides } from './Slides'

interface FigureProps {
  figure: PostFigure
  copy: PostCopy
  onOpen: OpenPicturesHandler
}

/** Pictures in a post, or a link to a video, with their caption. */
export function Figure({ figure, copy, onOpen }: FigureProps) {
  const caption = figure.caption !== '' && <Text style={styles.caption}>{figure.caption}</Text>
  switch (figure.kind) {
    case 'caption':
      return caption
    case 'video':
      return (
        <View style={styles.figure}>
          <ExternalVideo id={figure.id} label={copy.watchNamed('YouTube')} />
          {caption}
        </View>
      )
    case 'pictures':
      return (
        <View style={[styles.figure, { width: `${figure.width}%`, alignSelf: ALIGN_SELF[figure.align] }]}>
          <Pictures pictures={figure.pictures} layout={figure.layout} onOpen={onOpen} />
          {caption}
        </View>
      )
  }
}

const ALIGN_SELF = { left: 'flex-start', center: 'center', right: 'flex-end' } as const

function ExternalVideo({ id, label }: { id: string; label: string }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={() => void links.open(`https://www.youtube.com/watch?v=${id}`).catch(() => {})} // does nothing if no app can open the link
      style={styles.video}
    >
      <Artwork uri={`https://i.ytimg.com/vi/${id}/hqdefault.jpg`} style={StyleSheet.absoluteFill} />
      <View style={styles.play}>
        <Icon name="play" size={22} color={web.onBrand} filled />
      </View>
    </Pressable>
  )
}

interface PicturesProps {
  pictures: readonly PostPicture[]
  layout: FigureLayout
  onOpen: OpenPicturesHandler
}

function Pictures({ pictures, layout, onOpen }: PicturesProps): ReactNode {
  if (layout.kind === 'slides') return <Slides pictures={pictures} onOpen={onOpen} />
  const square = layout.kind === 'grid' && layout.square
  const images = pictures.map((picture, index) => (
    <BodyImage
      key={index}
      {...picture}
      square={square}
      flat={layout.kind === 'seamless'}
      onPress={() => onOpen(pictures, index)}
    />
  ))
  if (layout.kind !== 'grid') {
    return <View style={layout.kind === 'stack' && styles.stack}>{images}</View>
  }
  const { columns } = layout
  const rowCount = Math.ceil(images.length / columns)
  return (
    <View style={styles.grid}>
      {indexRange(rowCount).map(row => (
        <View key={row} style={styles.gridRow}>
          {/* The last row keeps its empty cells, so that all pictures have the same width. */}
          {indexRange(columns).map(column => (
            <View key={column} style={styles.cell}>
              {images[row * columns + column]}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  figure: { marginTop: theme.space[8], marginBottom: theme.space[2], gap: theme.space[10] },
  caption: { ...appText.label, color: web.text3, textAlign: 'center' },
  video: {
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: appRadius.card,
  },
  play: {
    width: 56,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.card,
    backgroundColor: web.brand,
  },
  stack: { gap: theme.space[8] },
  grid: { gap: theme.space[4] },
  gridRow: { flexDirection: 'row', alignItems: 'flex-start', gap: theme.space[4] },
  cell: { flex: 1 },
})
