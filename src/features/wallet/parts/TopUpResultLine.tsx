import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { KTextButton } from '@/design/kit/KTextButton'
import { LiveText } from '@/design/pieces/LiveText'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { theme } from '@/design/theme'
import { billingActionLabel } from '@/rules/wallet/billingGuidance'
import { topUpTrouble } from '@/rules/wallet/topUpTrouble'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { stickyActionText } from '../stickyActionText'
import type { StorePurchaseContext } from '../StoreProvider'

interface TopUpResultLineProps {
  store: StorePurchaseContext | null
  /**
   * Why a pressed pack was not bought, such as "the starter offer has changed". Null if nothing prevented it.
   */
  notStartedReason: string | null
  onRefresh?: () => void
  onSupport: () => void
}

interface Line {
  text: string
  testID: string
  tone: keyof typeof stickyActionText
  kind: 'alert' | 'news'
}

const QUIET_NOTICES: readonly unknown[] = ['pending', 'owned']
const SUPPORT_NOTICES: readonly unknown[] = ['failed', 'unavailable', 'nothing_to_restore', 'taken']

/** Says in one line how the last purchase ended, with links to reload the packs or to ask support. */
export function TopUpResultLine({ store, notStartedReason, onRefresh, onSupport }: TopUpResultLineProps) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { error = null, errorCode = null, notice = null, noticeKind = null } = store ?? {}

  function getLine(): Line | null {
    if (notStartedReason)
      return { text: notStartedReason, testID: 'store-starter-changed', tone: 'alert', kind: 'alert' }
    if (error) return { text: error, testID: 'store-topup-error', tone: 'alert', kind: 'alert' }
    if (noticeKind === 'cancelled') {
      const closedText = message(locale, 'storeTopUp.youClosedThePaymentWindow')
      return { text: closedText, testID: 'store-topup-notice', tone: 'alert', kind: 'news' }
    }
    if (noticeKind === 'nothing_to_restore') {
      const nothingText = message(locale, 'storeTopUp.nothingToRestore')
      return { text: nothingText, testID: 'store-topup-nothing-to-restore', tone: 'note', kind: 'news' }
    }
    const tone = QUIET_NOTICES.includes(noticeKind) ? 'note' : 'alert'
    return notice ? { text: notice, testID: 'store-topup-notice', tone, kind: 'news' } : null
  }

  const line = getLine()
  const offersRefresh = error !== null && topUpTrouble(errorCode) === 'refresh' && onRefresh !== undefined
  const offersSupport = error !== null || SUPPORT_NOTICES.includes(noticeKind)
  if (!line && !offersRefresh && !offersSupport) return null
  // The key makes the page scroll again when another kind of result replaces the last one.
  return (
    <ScrollIntoView key={line?.testID}>
      <View testID="store-topup-outcome" style={styles.outcome}>
        {line && (
          <LiveText kind={line.kind} testID={line.testID} style={stickyActionText[line.tone]}>
            {line.text}
          </LiveText>
        )}
        {offersRefresh && (
          <KTextButton underline testID="store-topup-refresh" onPress={onRefresh} layout={styles.link}>
            {say('reloadPacks')}
          </KTextButton>
        )}
        {offersSupport && (
          <KTextButton underline testID="store-topup-support" onPress={onSupport} layout={styles.link}>
            {billingActionLabel('support', locale)}
          </KTextButton>
        )}
      </View>
    </ScrollIntoView>
  )
}

const styles = StyleSheet.create({
  outcome: { gap: theme.space[8] },
  link: { alignSelf: 'center', minHeight: 32, alignItems: 'center' },
})
