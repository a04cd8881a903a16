import { useLocalSearchParams } from 'expo-router'
import { TopUpReceiptScreen } from '@/features/wallet/screens/TopUpReceiptScreen'

export default function TopUpReceiptRoute() {
  const { id } = useLocalSearchParams<'/top-ups/[id]'>()
  return <TopUpReceiptScreen id={id} />
}
