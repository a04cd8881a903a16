import { useLocalSearchParams } from 'expo-router'
import { WorkPreviewScreen } from '@/features/creator/screens/WorkPreviewScreen'

export default function WorkPreviewRoute() {
  const { workId } = useLocalSearchParams<'/preview/[workId]'>()
  return <WorkPreviewScreen key={workId} workId={workId} />
}
