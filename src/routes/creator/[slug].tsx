import { useLocalSearchParams } from 'expo-router'
import { ChannelScreen } from '@/features/channels/screens/ChannelScreen'

export default function ChannelRoute() {
  const { slug, tab } = useLocalSearchParams<'/creator/[slug]', { tab?: string }>()
  return <ChannelScreen slug={slug} feed={tab === 'feed'} />
}
