import { useLocalSearchParams } from 'expo-router'
import { ReceiptScreen } from '@/features/wallet/screens/ReceiptScreen'

export default function PurchasesReceiptRoute() {
  const { id } = useLocalSearchParams<'/purchases/[id]'>()
  return <ReceiptScreen id={id} kind="purchase" />
}
