import { useLocalSearchParams } from 'expo-router'
import { supportOrigin } from '@/rules/wallet/supportPrefill'
import { laterPage } from '@/shell/root/laterPage'

const SupportScreen = laterPage(pages => pages.SupportScreen)

export default function SupportThreadRoute() {
  const { id, sent, from } = useLocalSearchParams<'/support/[id]', { sent?: string; from?: string }>()
  return <SupportScreen id={id} sent={sent === '1'} from={supportOrigin(from)} />
}
