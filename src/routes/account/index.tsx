import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const AccountScreen = laterPage(pages => pages.AccountScreen)

export default function AccountRoute() {
  const { tab } = useSingleParams()
  return <AccountScreen asked={tab} />
}
