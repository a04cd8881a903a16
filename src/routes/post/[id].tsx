import { useLocalSearchParams } from 'expo-router'
import { PostScreen } from '@/features/channels/screens/PostScreen'

export default function PostRoute() {
  const { id } = useLocalSearchParams<'/post/[id]'>()
  return <PostScreen id={id} />
}
