import { useLocalSearchParams } from 'expo-router'
import { OffersScreen } from '@/features/wallet/screens/OffersScreen'

export default function OffersRoute() {
  const { slug, episode } = useLocalSearchParams<'/work/[slug]/offers', { episode?: string | string[] }>()
  return <OffersScreen slug={slug} episodeId={typeof episode === 'string' ? episode : null} />
}
