import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const WorkPreviewScreen = laterPage(pages => pages.WorkPreviewScreen)

export default function WorkPreviewRoute() {
  const { workId } = useLocalSearchParams<'/preview/[workId]'>()
  return <WorkPreviewScreen key={workId} workId={workId} />
}
