import { useLocalSearchParams } from 'expo-router'
import { WorkEditorScreen } from '@/features/studio/screens/WorkEditorScreen'

export default function WorkEditorRoute() {
  const { workId } = useLocalSearchParams<{ workId: string }>()
  return <WorkEditorScreen workId={workId} />
}
