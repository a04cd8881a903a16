import { useLocalSearchParams } from 'expo-router'
import { ReceiptScreen } from '@/features/wallet/screens/ReceiptScreen'

export default function CheckoutReceiptRoute() {
  const { id } = useLocalSearchParams<'/checkout/[id]'>()
  return <ReceiptScreen id={id} kind="legacy" />
}
