import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const NoticeScreen = laterPage(pages => pages.NoticeScreen)

export default function NoticeRoute() {
  const { id } = useLocalSearchParams<'/notices/[id]'>()
  return <NoticeScreen id={id} />
}
