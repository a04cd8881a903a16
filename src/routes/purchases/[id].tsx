import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const ReceiptScreen = laterPage(pages => pages.ReceiptScreen)

export default function PurchasesReceiptRoute() {
  const { id } = useLocalSearchParams<'/purchases/[id]'>()
  return <ReceiptScreen id={id} kind="purchase" />
}
