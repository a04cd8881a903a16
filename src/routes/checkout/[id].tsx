import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const ReceiptScreen = lazyPage(pages => pages.ReceiptScreen)

export default function CheckoutReceiptRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <ReceiptScreen id={id} kind="legacy" />
}
