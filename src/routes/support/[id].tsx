import { useSingleParams } from '@/design/navigation/useSingleParams'
import { supportOrigin } from '@/rules/wallet/supportPrefill'
import { lazyPage } from '@/shell/lazyPage'

const SupportScreen = lazyPage(pages => pages.SupportScreen)

export default function SupportThreadRoute() {
  const { id = '', sent, from } = useSingleParams()
  return <SupportScreen id={id} sent={sent === '1'} from={supportOrigin(from)} />
}
