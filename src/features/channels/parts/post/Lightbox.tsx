import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { DialogClose } from '@/design/sheet/DialogClose'
import { theme, web } from '@/design/theme'
import { AppWindow } from '@/platform/appWindow'
import type { PostPicture } from '@/rules/channels/parsePostFigure'
import { PICTURE_LABEL } from '@/rules/channels/postWords'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { phrase } from '@/rules/phrase'
import type { PostCopy } from '../../usePostCopy'

/** Opens pictures on the full screen, starting with the one at `index`. */
export type OpenPicturesHandler = (pictures: readonly PostPicture[], index: number) => void

interface LightboxProps {
  pictures: readonly PostPicture[]
  /** Index of the picture that is shown first. */
  index: number
  copy: PostCopy
  onClose: () => void
}

/** Shows pictures on the full screen. The back button, the close button and a tap anywhere close it. */
export function Lightbox({ pictures, index, copy, onClose }: LightboxProps) {
  const { locale } = useVorda()
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const isPageInFront = usePageInFront()
  const scrollViewRef = useRef<ScrollView>(null)
  const [page, setPage] = useState(index)
  const opacity = useSharedValue(0)
  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => opacity.set(withTiming(1, { duration: SHEET_MOTION.ms })), [opacity])

  const close = () =>
    opacity.set(
      withTiming(0, { duration: SHEET_MOTION.ms }, finished => {
        'worklet'
        if (finished) scheduleOnRN(onClose)
      }),
    )

  return (
    <AppWindow visible={isPageInFront} label={phrase(PICTURE_LABEL, locale)} onBack={close}>
      <Animated.View style={[styles.backdrop, fadeStyle]}>
        <ScrollView
          ref={scrollViewRef}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          contentOffset={{ x: index * width, y: 0 }}
          // Keeps the current picture when the phone is rotated.
          onLayout={() => scrollViewRef.current?.scrollTo({ x: page * width, animated: false })}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => {
            const { contentOffset, layoutMeasurement } = nativeEvent
            setPage(Math.round(contentOffset.x / layoutMeasurement.width))
          }}
        >
          {pictures.map(({ src, alt }, pictureIndex) => (
            <Pressable
              key={pictureIndex}
              accessibilityRole="image"
              accessibilityLabel={alt || phrase(PICTURE_LABEL, locale)}
              onPress={close}
              style={[styles.page, { width, height }]}
            >
              <Artwork uri={src} fit="contain" bare style={{ width, height: 0.8 * height }} />
            </Pressable>
          ))}
        </ScrollView>
        <DialogClose
          variant="overlay"
          label={copy.close}
          onClose={close}
          layout={[styles.close, { top: top + theme.space[12] }]}
        />
        {pictures.length > 1 && (
          <Text style={[styles.counter, { bottom: bottom + theme.space[24] }]}>
            {`${page + 1} / ${pictures.length}`}
          </Text>
        )}
      </Animated.View>
    </AppWindow>
  )
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'rgba(0,0,0,0.94)' },
  page: { alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', right: theme.space[16] },
  counter: {
    ...appText.label,
    position: 'absolute',
    alignSelf: 'center',
    color: web.text1,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    pointerEvents: 'none',
  },
})
