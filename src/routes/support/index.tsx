import { lazyPage } from '@/shell/lazyPage'

const SupportScreen = lazyPage(pages => pages.SupportScreen)

export default function SupportRoute() {
  return <SupportScreen />
}
