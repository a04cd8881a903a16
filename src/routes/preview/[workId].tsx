import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const WorkPreviewScreen = lazyPage(pages => pages.WorkPreviewScreen)

export default function WorkPreviewRoute() {
  const { workId } = useLocalSearchParams<{ workId: string }>()
  return <WorkPreviewScreen key={workId} workId={workId} />
}
