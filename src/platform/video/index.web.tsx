import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { BrowserPlayer } from './BrowserPlayer'
import type { VideoPlayer, VideoViewProps } from './types'

export type * from './types'

export const createVideoPlayer = (): VideoPlayer => new BrowserPlayer()

/**
 * Contains the elements of players without a view, because browsers stop a video whose element leaves the
 * document.
 */
const detachedPlayers = document.createElement('div')
detachedPlayers.hidden = true

/** When a player moves to another view, the previous view keeps the last picture, as on a phone. */
function keepLastFrame(element: HTMLVideoElement) {
  const frame = element.parentElement
  if (!frame || frame === detachedPlayers || element.readyState < element.HAVE_CURRENT_DATA) return
  const canvas = document.createElement('canvas')
  canvas.width = element.videoWidth
  canvas.height = element.videoHeight
  canvas.style.cssText = element.style.cssText
  canvas.getContext('2d')?.drawImage(element, 0, 0)
  frame.append(canvas)
}

/**
 * Moves the player's element into `frame`. Call this before the browser draws the page again, or the video
 * stops.
 */
function showIn(frame: HTMLElement | null, player: VideoPlayer, onFirstFrame: () => void) {
  if (!frame || !(player instanceof BrowserPlayer)) return
  const { element } = player
  keepLastFrame(element)
  frame.replaceChildren(element)
  element.addEventListener('loadeddata', onFirstFrame)
  if (element.readyState >= element.HAVE_CURRENT_DATA) onFirstFrame()
  return () => {
    element.removeEventListener('loadeddata', onFirstFrame)
    if (element.parentNode !== frame) return
    // Browsers stop a video whose element leaves the document.
    document.body.append(detachedPlayers)
    detachedPlayers.append(element)
  }
}

function fitPicture(player: VideoPlayer, objectFit: string, controls: boolean) {
  if (!(player instanceof BrowserPlayer)) return
  const pointerEvents = controls ? 'auto' : 'none'
  player.element.controls = controls
  Object.assign(player.element.style, { width: '100%', height: '100%', pointerEvents, objectFit })
}

export function VideoView({
  player,
  fit = 'contain',
  onFirstFrame,
  controls = false,
  ...rest
}: VideoViewProps) {
  const frameRef = useRef<HTMLDivElement>(null)
  const tellFirstFrame = useEffectEvent(() => onFirstFrame?.())
  useLayoutEffect(() => showIn(frameRef.current, player, () => tellFirstFrame()), [player])
  useLayoutEffect(() => fitPicture(player, fit, controls), [player, fit, controls])
  return (
    <View {...rest}>
      <div ref={frameRef} style={{ position: 'absolute', inset: 0 }} />
    </View>
  )
}
