import { useLocalSearchParams } from 'expo-router'
import { lazy } from 'react'

/** Loaded when it is drawn: the layout shows the creator center on the web in its place. */
const WorkEditorScreen = lazy(async () => {
  const { WorkEditorScreen: Screen } = await import('@/features/studio/screens/WorkEditorScreen')
  return { default: Screen }
})

export default function WorkEditorRoute() {
  const { workId } = useLocalSearchParams<{ workId: string }>()
  return <WorkEditorScreen workId={workId} />
}
