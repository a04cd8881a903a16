import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import type { PostPicture } from '@/rules/channels/parsePostFigure'
import { BodyImage } from './BodyImage'
import type { OpenPicturesHandler } from './Lightbox'

interface SlidesProps {
  pictures: readonly PostPicture[]
  onOpen: OpenPicturesHandler
}

/** Pictures to swipe through, with a counter such as "2 / 5". */
export function Slides({ pictures, onOpen }: SlidesProps) {
  const [width, setWidth] = useState(0)
  const [page, setPage] = useState(0)
  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}>
      {width > 0 && (
        <ScrollView
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
        >
          {pictures.map((picture, index) => (
            <View key={index} style={{ width }}>
              <BodyImage {...picture} flat onPress={() => onOpen(pictures, index)} />
            </View>
          ))}
        </ScrollView>
      )}
      <View style={styles.counter}>
        <Text style={styles.count}>{`${page + 1} / ${pictures.length}`}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', borderRadius: appRadius.card },
  counter: {
    position: 'absolute',
    top: theme.space[10],
    right: theme.space[10],
    paddingVertical: theme.space[2],
    paddingHorizontal: theme.space[10],
    borderRadius: appRadius.pill,
    backgroundColor: web.scrim,
    pointerEvents: 'none',
  },
  count: { ...appText.captionBold, color: web.text1, fontVariant: ['tabular-nums'] },
})
