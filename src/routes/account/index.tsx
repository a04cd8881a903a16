import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const AccountScreen = lazyPage(pages => pages.AccountScreen)

export default function AccountRoute() {
  const { tab } = useSingleParams()
  return <AccountScreen requestedTab={tab} />
}
