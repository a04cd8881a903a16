import { laterPage } from '@/shell/laterPage'

const SupportScreen = laterPage(pages => pages.SupportScreen)

export default function SupportRoute() {
  return <SupportScreen />
}
