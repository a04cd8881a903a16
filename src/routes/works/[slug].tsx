import { useLocalSearchParams } from 'expo-router'
import { WorkScreen } from '@/features/catalog/screens/WorkScreen'

export default function WorksRoute() {
  const { slug } = useLocalSearchParams<'/works/[slug]'>()
  return <WorkScreen key={slug} slug={slug} />
}
