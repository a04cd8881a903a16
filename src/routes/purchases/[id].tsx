import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const ReceiptScreen = lazyPage(pages => pages.ReceiptScreen)

export default function PurchasesReceiptRoute() {
  const { id } = useLocalSearchParams<'/purchases/[id]'>()
  return <ReceiptScreen id={id} kind="purchase" />
}
