import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const TopUpReceiptScreen = lazyPage(pages => pages.TopUpReceiptScreen)

export default function TopUpReceiptRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <TopUpReceiptScreen id={id} />
}
