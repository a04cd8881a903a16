import { laterPage } from '@/shell/root/laterPage'

const SupportScreen = laterPage(pages => pages.SupportScreen)

export default function SupportRoute() {
  return <SupportScreen />
}
