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
  const geometry = useSharedValue(INITIAL_ZOOM_GEOMETRY)
  const cover = useSharedValue(1)
  const [animation] = useState(() =>
    createZoomAnimation({
      card,
      fill,
      // A card without a picture has nothing to show over the page, so it fades out right after the
      // animation.
      hold: uri ? hold : 0,
      reducedMotion,
      progress,
      geometry,
      cover,
    }),
  )
  const { stage, poster, landed } = useSyncExternalStore(animation.subscribe, animation.get, animation.get)
  useEffect(() => animation.start(), [animation])
  useZoomBackOnClose(animation)

  const stageRef = useRef<View>(null)
  function measureStage() {
    stageRef.current?.measureInWindow((x, y, width, height) => {
      if (width > 0 && height > 0) animation.setStage({ x, y, width, height })
    })
  }
  function measurePoster(view: View) {
    if (!stageRef.current || !stage) return
    view.measureLayout(stageRef.current, (x, y, width, height) => {
      if (width > 0 && height > 0) animation.setPoster({ x: stage.x + x, y: stage.y + y, width, height })
    })
  }

  const scrimStyle = useAnimatedStyle(() => ({ opacity: 0.8 * progress.get() }))
  const pageStyle = useAnimatedStyle(() => {
    const { x, y, scale } = zoomPageTransform(geometry.get(), progress.get())
    return { opacity: geometry.get().shown, transform: [{ translateX: x }, { translateY: y }, { scale }] }
  })
  const windowStyle = useAnimatedStyle(() => {
    const { x, y, scaleX, scaleY, radius } = zoomWindowTransform(geometry.get(), progress.get())
    return {
      borderRadius: radius,
      transform: [{ translateX: x }, { translateY: y }, { scaleX }, { scaleY }],
    }
  })
  // Reverses the transform of the clipping rectangle, so that it does not distort the page inside.
  const contentStyle = useAnimatedStyle(() => {
    const { x, y, scaleX, scaleY } = zoomWindowTransform(geometry.get(), progress.get())
    return {
      transform: [{ scaleX: 1 / scaleX }, { scaleY: 1 / scaleY }, { translateX: -x }, { translateY: -y }],
    }
  })
  const coverStyle = useAnimatedStyle(() => ({ opacity: cover.get() }))

  const zoom = stage && computeZoom({ card, poster, stage, fill })
  const { scrolled, away, withoutPoster } = animation
  return (
    <View ref={stageRef} style={styles.stage} onLayout={measureStage}>
      <Animated.View style={[styles.layer, styles.scrim, scrimStyle]} />
      <Animated.View style={[styles.layer, pageStyle]}>
        <Animated.View style={[styles.layer, styles.window, windowStyle]}>
          <Animated.View style={[styles.layer, contentStyle]}>
            {zoom && (
              <ZoomStageTop value={{ posterView: measurePoster, scrolled, away, withoutPoster, landed }}>
                {children}
              </ZoomStageTop>
            )}
            {/* The card's picture. With `morph`, its aspect ratio changes on the way. */}
            {zoom && (
              <Animated.View style={[styles.cover, boxStyle(zoom.cover), coverStyle]}>
                {!zoom.morph && (
                  <Artwork
                    uri={uri}
                    cap={cap}
                    size={card}
                    style={styles.picture}
                    instant
                    onLoad={animation.coverReady}
                  />
                )}
                {zoom.morph && uri !== null && (
                  <CardMorph progress={progress} from={card} to={zoom.target} uri={uri} cap={cap} />
                )}
              </Animated.View>
            )}
          </Animated.View>
        </Animated.View>
      </Animated.View>
    </View>
  )
}

const boxStyle = ({ x, y, width, height }: ZoomOrigin['rect']) => ({ left: x, top: y, width, height })

const styles = StyleSheet.create({
  stage: { flex: 1 },
  layer: StyleSheet.absoluteFill,
  scrim: { backgroundColor: web.scrim, pointerEvents: 'none' },
  window: { overflow: 'hidden' },
  cover: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  picture: { width: '100%', height: '100%', borderRadius: theme.radius.md, overflow: 'hidden' },
})
