import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const OffersScreen = laterPage(pages => pages.OffersScreen)

export default function OffersRoute() {
  const { slug, episode } = useLocalSearchParams<'/work/[slug]/offers', { episode?: string | string[] }>()
  return <OffersScreen slug={slug} episodeId={typeof episode === 'string' ? episode : null} />
}
