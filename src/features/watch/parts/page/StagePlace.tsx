import { createContext, use, useImperativeHandle, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WatchCommentsProps } from '@/features/playback/WatchComments'

/** What a player offers the comments: its current scene, and a way to seek. */
export type ShownScene = Required<Pick<WatchCommentsProps, 'currentScene' | 'onSeek'>>

/** The space that a page reserves for its video, and the size of the video in it. */
interface StagePlace {
  /** Width over height of the video, or an estimate until it is known. */
  aspect: number
  height: number
  /** The size of the picture while comments are open. */
  videoWidth: number
  videoHeight: number
  writing: boolean
  /** True when the stage is in front of open comments, which it is until the viewer writes one. */
  raised: boolean
  scene: Ref<ShownScene>
}

export const StagePlaceContext = createContext<StagePlace | null>(null)

export function useStagePlace(): StagePlace {
  const place = use(StagePlaceContext)
  if (!place) throw new Error('A video stands only at the top of a StageInfo.')
  return place
}

/** Gives the comments of the page access to the player's current scene. */
export function useShownScene(scene: ShownScene): void {
  useImperativeHandle(useStagePlace().scene, () => scene)
}

export function StageBox({ children }: { children?: ReactNode }) {
  const { height, raised } = useStagePlace()
  return <View style={[styles.stage, { height, zIndex: raised ? 13 : 1 }]}>{children}</View>
}

const styles = StyleSheet.create({ stage: { width: '100%', backgroundColor: '#000' } })
