import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const CreatorToolsScreen = laterPage(pages => pages.CreatorToolsScreen)

export default function CreatorToolsRoute() {
  const { path } = useLocalSearchParams<'/creator-tools', { path?: string }>()
  return <CreatorToolsScreen path={path} />
}
