import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const ChannelScreen = laterPage(pages => pages.ChannelScreen)

export default function ChannelRoute() {
  const { slug, tab } = useLocalSearchParams<'/creator/[slug]', { tab?: string }>()
  return <ChannelScreen slug={slug} feed={tab === 'feed'} />
}
