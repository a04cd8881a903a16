import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const ReceiptScreen = lazyPage(pages => pages.ReceiptScreen)

export default function ThanksReceiptRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <ReceiptScreen id={id} kind="thanks" />
}
