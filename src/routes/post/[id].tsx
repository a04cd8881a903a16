import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const PostScreen = laterPage(pages => pages.PostScreen)

export default function PostRoute() {
  const { id } = useLocalSearchParams<'/post/[id]'>()
  return <PostScreen id={id} />
}
