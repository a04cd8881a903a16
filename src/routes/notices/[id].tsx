import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const NoticeScreen = lazyPage(pages => pages.NoticeScreen)

export default function NoticeRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <NoticeScreen id={id} />
}
