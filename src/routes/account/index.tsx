import { useLocalSearchParams } from 'expo-router'
import { AccountScreen } from '@/features/account/screens/AccountScreen'

export default function AccountRoute() {
  const { tab } = useLocalSearchParams<'/account', { tab?: string }>()
  return <AccountScreen asked={tab} />
}
