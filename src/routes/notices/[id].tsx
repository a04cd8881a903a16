import { useLocalSearchParams } from 'expo-router'
import { NoticeScreen } from '@/features/engagement/screens/NoticeScreen'

export default function NoticeRoute() {
  const { id } = useLocalSearchParams<'/notices/[id]'>()
  return <NoticeScreen id={id} />
}
