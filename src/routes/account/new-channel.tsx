import { useLocalSearchParams } from 'expo-router'
import { NewChannelScreen } from '@/features/creator/screens/NewChannelScreen'

export default function NewChannelRoute() {
  const { additional } = useLocalSearchParams<'/account/new-channel', { additional?: string }>()
  return <NewChannelScreen additional={additional === '1'} />
}
