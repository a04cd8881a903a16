import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const ReceiptScreen = lazyPage(pages => pages.ReceiptScreen)

export default function CheckoutReceiptRoute() {
  const { id } = useLocalSearchParams<'/checkout/[id]'>()
  return <ReceiptScreen id={id} kind="legacy" />
}
