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

interface TopUpOutcomeProps {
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

const QUIET: readonly unknown[] = ['pending', 'owned']
const ASKS_SUPPORT: readonly unknown[] = ['failed', 'unavailable', 'nothing_to_restore', 'taken']

/** Says in one line how the last purchase ended, with links to reload the packs or to ask support. */
export function TopUpResultLine({ store, notStartedReason, onRefresh, onSupport }: TopUpOutcomeProps) {
  const { locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const { error = null, errorCode = null, notice = null, noticeKind = null } = store ?? {}

  function lineOf(): Line | null {
    if (notStartedReason)
      return { text: notStartedReason, testID: 'store-starter-changed', tone: 'alert', kind: 'alert' }
    if (error) return { text: error, testID: 'store-topup-error', tone: 'alert', kind: 'alert' }
    if (noticeKind === 'cancelled') {
      const closed = message(locale, 'storeTopUp.youClosedThePaymentWindow')
      return { text: closed, testID: 'store-topup-notice', tone: 'alert', kind: 'news' }
    }
    if (noticeKind === 'nothing_to_restore') {
      const nothing = message(locale, 'storeTopUp.nothingToRestore')
      return { text: nothing, testID: 'store-topup-nothing-to-restore', tone: 'note', kind: 'news' }
    }
    const tone = QUIET.includes(noticeKind) ? 'note' : 'alert'
    return notice ? { text: notice, testID: 'store-topup-notice', tone, kind: 'news' } : null
  }

  const line = lineOf()
  const refreshes = error !== null && topUpTrouble(errorCode) === 'refresh' && onRefresh !== undefined
  const asksSupport = error !== null || ASKS_SUPPORT.includes(noticeKind)
  if (!line && !refreshes && !asksSupport) return null
  return (
    <ScrollIntoView key={line?.testID}>
      <View testID="store-topup-outcome" style={styles.outcome}>
        {line && (
          <LiveText kind={line.kind} testID={line.testID} style={stickyActionText[line.tone]}>
            {line.text}
          </LiveText>
        )}
        {refreshes && (
          <KTextButton underline testID="store-topup-refresh" onPress={onRefresh} layout={styles.link}>
            {text('reloadPacks')}
          </KTextButton>
        )}
        {asksSupport && (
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
