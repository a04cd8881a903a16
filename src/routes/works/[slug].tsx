import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const WorkScreen = laterPage(pages => pages.WorkScreen)

export default function WorksRoute() {
  const { slug } = useLocalSearchParams<'/works/[slug]'>()
  return <WorkScreen key={slug} slug={slug} />
}
