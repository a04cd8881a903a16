import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const PostScreen = lazyPage(pages => pages.PostScreen)

export default function PostRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <PostScreen id={id} />
}
