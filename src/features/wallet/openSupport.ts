import { goTo } from '@/design/navigation/goTo'
import { setSupportPrefill, type SupportPrefill } from '@/rules/wallet/supportPrefill'

/** Opens the support page with a prefilled request. Calls `leave` first, which can close an open sheet. */
export function openSupport(prefill: SupportPrefill, leave?: () => void): void {
  setSupportPrefill(prefill)
  leave?.()
  goTo('/support')
}
