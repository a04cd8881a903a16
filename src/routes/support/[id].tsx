import { useLocalSearchParams } from 'expo-router'
import { SupportScreen } from '@/features/support/screens/SupportScreen'
import { supportOrigin } from '@/rules/wallet/supportPrefill'

export default function SupportThreadRoute() {
  const { id, sent, from } = useLocalSearchParams<'/support/[id]', { sent?: string; from?: string }>()
  return <SupportScreen id={id} sent={sent === '1'} from={supportOrigin(from)} />
}
