import { useEffect, useRef, useState, useSyncExternalStore, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { Artwork } from '@/design/artwork/Artwork'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import {
  computeZoom,
  INITIAL_ZOOM_GEOMETRY,
  zoomPageTransform,
  zoomWindowTransform,
} from '@/rules/shell/computeZoom'
import { CardMorph } from '../morph/CardMorph'
import { createZoomAnimation } from './createZoomAnimation'
import type { ZoomOrigin } from './pendingZoomOrigin'
import { useZoomBackOnClose } from './useZoomBackOnClose'
import { ZoomStageTop } from './ZoomStageTop'

interface ZoomingStageProps {
  origin: ZoomOrigin
  fill: boolean
  hold: number
  children: ReactNode
}

/**
 * Animates a page out of a card and back. The page moves and grows, clipped to a rectangle that expands from
 * the poster to the whole page.
 */
export function ZoomingStage({ origin, fill, hold, children }: ZoomingStageProps) {
  const { rect: card, uri, cap } = origin
  const reducedMotion = useReducedMotion()
  const progress = useSharedValue(0)
  const geo = useSharedValue(INITIAL_ZOOM_GEOMETRY)
  const cover = useSharedValue(1)
  const [flight] = useState(() =>
    createZoomAnimation({
      card,
      fill,
      /**
       * A card without a picture has nothing to show over the page, so it fades out right after the
       * animation.
       */
      hold: uri ? hold : 0,
      reducedMotion,
      progress,
      geo,
      cover,
    }),
  )
  const { stage, poster, landed } = useSyncExternalStore(flight.subscribe, flight.get, flight.get)
  useEffect(() => flight.start(), [flight])
  useZoomBackOnClose(flight)

  const frame = useRef<View>(null)
  function measure() {
    frame.current?.measureInWindow((x, y, width, height) => {
      if (width > 0 && height > 0) flight.measured({ x, y, width, height })
    })
  }
  function posterView(view: View) {
    if (!frame.current || !stage) return
    view.measureLayout(frame.current, (x, y, width, height) => {
      if (width > 0 && height > 0) flight.poster({ x: stage.x + x, y: stage.y + y, width, height })
    })
  }

  const scrim = useAnimatedStyle(() => ({ opacity: 0.8 * progress.get() }))
  const page = useAnimatedStyle(() => {
    const { x, y, scale } = zoomPageTransform(geo.get(), progress.get())
    return { opacity: geo.get().shown, transform: [{ translateX: x }, { translateY: y }, { scale }] }
  })
  const opening = useAnimatedStyle(() => {
    const { x, y, scaleX, scaleY, radius } = zoomWindowTransform(geo.get(), progress.get())
    return {
      borderRadius: radius,
      transform: [{ translateX: x }, { translateY: y }, { scaleX }, { scaleY }],
    }
  })
  /** Reverses the transform of the clipping rectangle, so that it does not distort the page inside. */
  const inPlace = useAnimatedStyle(() => {
    const { x, y, scaleX, scaleY } = zoomWindowTransform(geo.get(), progress.get())
    return {
      transform: [{ scaleX: 1 / scaleX }, { scaleY: 1 / scaleY }, { translateX: -x }, { translateY: -y }],
    }
  })
  const covering = useAnimatedStyle(() => ({ opacity: cover.get() }))

  const aim = stage && computeZoom({ card, poster, stage, fill })
  const { scrolled, away, withoutPoster } = flight
  return (
    <View ref={frame} style={styles.stage} onLayout={measure}>
      <Animated.View style={[styles.layer, styles.scrim, scrim]} />
      <Animated.View style={[styles.layer, page]}>
        <Animated.View style={[styles.layer, styles.window, opening]}>
          <Animated.View style={[styles.layer, inPlace]}>
            {aim && (
              <ZoomStageTop value={{ posterView, scrolled, away, withoutPoster, landed }}>
                {children}
              </ZoomStageTop>
            )}
            {aim && (
              <Animated.View style={[styles.cover, place(aim.cover), covering]}>
                {!aim.morph && (
                  <Artwork
                    uri={uri}
                    cap={cap}
                    size={card}
                    style={styles.picture}
                    instant
                    onLoad={flight.coverReady}
                  />
                )}
                {aim.morph && uri !== null && (
                  <CardMorph progress={progress} from={card} to={aim.target} uri={uri} cap={cap} />
                )}
              </Animated.View>
            )}
          </Animated.View>
        </Animated.View>
      </Animated.View>
    </View>
  )
}

const place = ({ x, y, width, height }: ZoomOrigin['rect']) => ({ left: x, top: y, width, height })

const styles = StyleSheet.create({
  stage: { flex: 1 },
  layer: StyleSheet.absoluteFill,
  scrim: { backgroundColor: web.scrim, pointerEvents: 'none' },
  window: { overflow: 'hidden' },
  cover: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  picture: { width: '100%', height: '100%', borderRadius: theme.radius.md, overflow: 'hidden' },
})
