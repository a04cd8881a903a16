import { useLocalSearchParams } from 'expo-router'
import { ReceiptScreen } from '@/features/wallet/screens/ReceiptScreen'

export default function ThanksReceiptRoute() {
  const { id } = useLocalSearchParams<'/thanks/[id]'>()
  return <ReceiptScreen id={id} kind="thanks" />
}
