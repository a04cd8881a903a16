import { createContext, use, useImperativeHandle, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WatchCommentsProps } from '@/features/playback/WatchComments'

/** What a player offers the comments: its current scene, and a way to seek. */
export type SceneAccess = Required<Pick<WatchCommentsProps, 'currentScene' | 'onSeek'>>

/** The space that a page reserves for its video, and the size of the video in it. */
interface StageLayout {
  /** Width over height of the video, or an estimate until it is known. */
  aspect: number
  height: number
  /** The size of the picture while comments are open. */
  videoWidth: number
  videoHeight: number
  writing: boolean
  sceneRef: Ref<SceneAccess>
}

export const StageLayoutContext = createContext<StageLayout | null>(null)

export function useStageLayout(): StageLayout {
  const layout = use(StageLayoutContext)
  if (!layout) throw new Error('StageInfo is missing around the video.')
  return layout
}

/** Gives the comments of the page access to the player's current scene. */
export function useProvideSceneAccess(scene: SceneAccess): void {
  useImperativeHandle(useStageLayout().sceneRef, () => scene)
}

export function StageBox({ children }: { children?: ReactNode }) {
  const { height, writing } = useStageLayout()
  // In front of the comments, but behind them while the viewer writes one. The order stays the same when they
  // open or close, because Android would otherwise show no picture for a moment.
  const zIndex = writing ? 1 : 13
  return <View style={[styles.stage, { height, zIndex }]}>{children}</View>
}

const styles = StyleSheet.create({ stage: { width: '100%', backgroundColor: '#000' } })
