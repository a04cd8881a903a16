import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const NewChannelScreen = laterPage(pages => pages.NewChannelScreen)

export default function NewChannelRoute() {
  const { additional } = useLocalSearchParams<'/account/new-channel', { additional?: string }>()
  return <NewChannelScreen additional={additional === '1'} />
}
