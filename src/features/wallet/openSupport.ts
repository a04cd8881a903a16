import { goTo } from '@/design/navigation/goTo'
import { setSupportPrefill, type SupportPrefill } from '@/rules/wallet/supportPrefill'

/** Opens the support page with a prefilled request. `leave` is called first, such as to close a sheet. */
export function openSupport(prefill: SupportPrefill, leave?: () => void): void {
  setSupportPrefill(prefill)
  leave?.()
  goTo('/support')
}
