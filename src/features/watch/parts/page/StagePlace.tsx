import { createContext, use, useImperativeHandle, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WatchCommentsProps } from '@/features/playback/WatchComments'

/** What comments are about, and can lead to. */
export type ShownScene = Required<Pick<WatchCommentsProps, 'currentScene' | 'onSeek'>>

/** The place that a page keeps for its video, and how large the video stands in it. */
interface StagePlace {
  /** Width over height of the video, as far as it is known. */
  aspect: number
  height: number
  /** Of the picture beside open comments. */
  videoWidth: number
  videoHeight: number
  writing: boolean
  /** The stage lies above the comments, but for somebody who writes. */
  raised: boolean
  scene: Ref<ShownScene>
}

export const StagePlaceContext = createContext<StagePlace | null>(null)

export function useStagePlace(): StagePlace {
  const place = use(StagePlaceContext)
  if (!place) throw new Error('A video stands only at the top of a StageInfo.')
  return place
}

/** Tells the comments of the page which scene is on show. */
export function useShownScene(scene: ShownScene): void {
  useImperativeHandle(useStagePlace().scene, () => scene)
}

export function StageBox({ children }: { children?: ReactNode }) {
  const { height, raised } = useStagePlace()
  return <View style={[styles.stage, { height, zIndex: raised ? 13 : 1 }]}>{children}</View>
}

const styles = StyleSheet.create({ stage: { width: '100%', backgroundColor: '#000' } })
