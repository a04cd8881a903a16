import { useVorda } from '@/client/useVorda'
import { dotsHeld } from '@/copy/format'
import { phrase } from '@/rules/phrase'
import { WALLET_TEXTS, type WalletText } from '@/rules/wallet/walletTexts'

/** The words of the coin screens in the viewer's language. */
export function useWalletText() {
  const { locale } = useVorda()
  return (name: WalletText, values?: Readonly<Record<string, string | number>>) =>
    dotsHeld(phrase(WALLET_TEXTS[name], locale, values))
}
