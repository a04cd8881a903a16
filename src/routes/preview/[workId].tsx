import { useLocalSearchParams } from 'expo-router'
import { lazy } from 'react'

/** Loaded when it is drawn: few viewers ever make anything. */
const WorkPreviewScreen = lazy(async () => {
  const { WorkPreviewScreen: Screen } = await import('@/features/creator/screens/WorkPreviewScreen')
  return { default: Screen }
})

export default function WorkPreviewRoute() {
  const { workId } = useLocalSearchParams<'/preview/[workId]'>()
  return <WorkPreviewScreen key={workId} workId={workId} />
}
