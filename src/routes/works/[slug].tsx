import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const WorkScreen = lazyPage(pages => pages.WorkScreen)

export default function WorksRoute() {
  const { slug } = useLocalSearchParams<{ slug: string }>()
  return <WorkScreen key={slug} slug={slug} />
}
