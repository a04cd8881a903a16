import { useLocalSearchParams } from 'expo-router'
import { CreatorToolsScreen } from '@/features/creator/screens/CreatorToolsScreen'

export default function CreatorToolsRoute() {
  const { path } = useLocalSearchParams<'/creator-tools', { path?: string }>()
  return <CreatorToolsScreen path={path} />
}
