import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const AccountScreen = laterPage(pages => pages.AccountScreen)

export default function AccountRoute() {
  const { tab } = useLocalSearchParams<'/account', { tab?: string }>()
  return <AccountScreen asked={tab} />
}
