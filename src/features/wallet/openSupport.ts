import { goTo } from '@/design/navigation/goTo'
import { setSupportPrefill, type SupportPrefill } from '@/rules/wallet/supportPrefill'

/** Opens the support page with a request that is already begun. `leave` closes first what lies over the page. */
export function openSupport(prefill: SupportPrefill, leave?: () => void): void {
  setSupportPrefill(prefill)
  leave?.()
  goTo('/support')
}
