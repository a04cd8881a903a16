import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const TopUpReceiptScreen = laterPage(pages => pages.TopUpReceiptScreen)

export default function TopUpReceiptRoute() {
  const { id } = useLocalSearchParams<'/top-ups/[id]'>()
  return <TopUpReceiptScreen id={id} />
}
