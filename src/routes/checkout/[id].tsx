import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const ReceiptScreen = laterPage(pages => pages.ReceiptScreen)

export default function CheckoutReceiptRoute() {
  const { id } = useLocalSearchParams<'/checkout/[id]'>()
  return <ReceiptScreen id={id} kind="legacy" />
}
