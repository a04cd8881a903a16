import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const ReceiptScreen = laterPage(pages => pages.ReceiptScreen)

export default function ThanksReceiptRoute() {
  const { id } = useLocalSearchParams<'/thanks/[id]'>()
  return <ReceiptScreen id={id} kind="thanks" />
}
