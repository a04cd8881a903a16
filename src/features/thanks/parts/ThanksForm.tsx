import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { Notice } from '@/design/kit/Notice'
import { Spinner } from '@/design/kit/Spinner'
import { Button } from '@/design/pieces/Button'
import { ConfirmButton } from '@/design/pieces/ConfirmButton'
import { LoadState } from '@/design/pieces/LoadState'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { keyboard } from '@/platform/keyboard'
import { coinsHref } from '@/rules/rentals/coinTarget'
import {
  THANKS_CONFIRM_COINS,
  thanksAmountValid,
  thanksClampAmount,
  thanksSliderStops,
} from '@/rules/thanks/thanksAmounts'
import { thanksCoins } from '@/rules/thanks/thanksText'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'
import { receiptStatusLabel } from '@/rules/wallet/coinLabels'
import { retryThanksMessage } from '../retryThanksMessage'
import { thanksCommentHref, ThanksReceipt } from '../ThanksReceipt'
import type { useThanks } from '../useThanks'
import { ThanksMessageField } from './ThanksMessageField'
import { ThanksAmountSlider } from './ThanksAmountSlider'
import { ThanksQuickAmounts } from './ThanksQuickAmounts'

interface ThanksFormProps {
  thanks: ReturnType<typeof useThanks>
  work: LoadResult<unknown>
  episodeId: string
  episodeTitle: string
  currentScene: (() => CommunityAnchor | null | undefined) | undefined
  emojisOpen: boolean
  onEmojisOpen: (emojisOpen: boolean) => void
  onHelp: () => void
  onLeave: (path: string) => void
}

/** The form to write and send a Thanks. Afterwards it shows the receipt. */
export function ThanksForm({
  thanks,
  work,
  episodeId,
  episodeTitle,
  currentScene,
  emojisOpen,
  onEmojisOpen,
  onHelp,
  onLeave,
}: ThanksFormProps) {
  const { viewer, config, locale } = useVorda()
  const say = useWords(THANKS_TEXTS)
  const { action, availablePolicy, blocked, draft, locked, outcomeUnknown, paidBalance } = thanks
  const { policy, receipt, recovered, wallet } = thanks
  const { busy } = action
  // The amount that the viewer has to confirm with a second tap, otherwise null.
  const [amountToConfirm, setAmountToConfirm] = useState<number | null>(null)

  const frozen = wallet.data?.frozen === true
  const lacksCoins = !locked && paidBalance !== null && paidBalance < draft.coins
  const isAmountValid = thanksAmountValid(availablePolicy, draft.coins)
  const isComplete =
    isAmountValid &&
    thanks.recipient &&
    wallet.data &&
    !frozen &&
    paidBalance !== null &&
    draft.body.trim() !== ''
  // A `locked` Thanks is complete and can be sent again, unless it already has a receipt.
  const cannotSend =
    !thanks.ready || blocked || busy || (!locked && !isComplete) || Boolean(thanks.journal?.receiptId)
  const sending = busy && locked
  // True during tasks other than sending, such as opening the coin shop.
  const otherTaskRunning = busy && !locked
  const needsConfirmation = draft.coins >= THANKS_CONFIRM_COINS && !locked && !lacksCoins
  const amount = thanksCoins(draft.coins, locale)
  const sliderAmounts = thanksSliderStops(availablePolicy)
  const isTest = config?.payments === 'TEST' || config?.payments === 'SIMULATED' || receipt?.isTest

  function send() {
    if (lacksCoins) {
      const title = thanks.recipient?.episodeTitle ?? episodeTitle
      return onLeave(coinsHref({ coins: draft.coins, title, thanksEpisodeId: episodeId }))
    }
    keyboard.dismiss()
    setAmountToConfirm(null)
    void thanks.submit()
  }

  function sendLabel() {
    if (sending) return say('pending')
    if (outcomeUnknown) return message(locale, 'thanks.retrySame')
    if (locked) return say('retry')
    if (lacksCoins) return message(locale, 'coins.topUp')
    return amountToConfirm === draft.coins
      ? say('confirmSend', { amount })
      : message(locale, 'thanks.sendPlain')
  }

  const changeAmount = (value: number) => {
    setAmountToConfirm(null)
    thanks.change({ coins: availablePolicy ? thanksClampAmount(availablePolicy, value) : value })
  }
  const amountProps = {
    amounts: sliderAmounts,
    coins: draft.coins,
    disabled: busy || blocked,
    onChange: changeAmount,
  }

  const retryMessage = (id: string) => action.run(() => retryThanksMessage(id, viewer?.id))

  return (
    <>
      {!thanks.ready && (
        <View accessible accessibilityRole="progressbar" accessibilityLabel={say('loading')} aria-busy>
          <Spinner diameter={theme.space[24]} color={theme.accent} />
        </View>
      )}
      {!locked && <LoadState state={[policy, wallet, work]} skeleton={null} />}
      {thanks.journal?.receiptId && <LoadState state={recovered} skeleton={null} />}
      {blocked && <Notice kind="error">{say('legacy')}</Notice>}
      {!locked && !policy.loading && !policy.error && !availablePolicy && (
        <Notice kind="error">{say('unavailable')}</Notice>
      )}
      <ThanksMessageField
        draft={draft}
        onChange={thanks.change}
        refused={thanks.messageRefused}
        locked={locked || busy}
        blocked={blocked}
        emojisOpen={emojisOpen}
        onEmojisOpen={onEmojisOpen}
        currentScene={currentScene}
      />
      {!locked && sliderAmounts.length > 0 && (
        <View style={styles.amounts}>
          <View style={styles.line}>
            <Text style={styles.label}>{say('amount')}</Text>
            <Text testID="thanks-amount" style={styles.amount}>
              {amount}
            </Text>
          </View>
          <ThanksAmountSlider {...amountProps} />
          <ThanksQuickAmounts {...amountProps} />
        </View>
      )}
      {amountToConfirm === draft.coins && !receipt && (
        <LiveText style={styles.words}>{say('confirm', { amount })}</LiveText>
      )}
      <View style={styles.line}>
        <Text style={styles.quiet}>{message(locale, 'thanks.publicPreview')}</Text>
        <KTextButton underline onPress={onHelp}>
          {say('learn')}
        </KTextButton>
      </View>
      {!locked && !wallet.loading && !wallet.error && paidBalance === null && (
        <Notice kind="error" onRetry={() => void wallet.reload()} retryLabel={say('retryBalance')}>
          {say('balanceUnavailable')}
        </Notice>
      )}
      {lacksCoins && <Text style={styles.words}>{say('insufficientPaid')}</Text>}
      {frozen && <Notice kind="error">{say('frozen')}</Notice>}
      {isTest && <Text style={styles.quiet}>{say('test')}</Text>}
      {outcomeUnknown && !busy ? (
        <Notice kind="error">{message(locale, 'thanks.uncertain')}</Notice>
      ) : (
        thanks.error && <Notice kind="error">{thanks.error}</Notice>
      )}
      {receipt ? (
        <View testID="thanks-receipt" style={styles.receipt}>
          <LiveText accessibilityRole="header" kind="news" style={styles.title}>
            {receipt.status === 'PAID' ? say('complete') : receiptStatusLabel(receipt.status, locale)}
          </LiveText>
          <ThanksReceipt
            receipt={receipt}
            busy={busy}
            onRefresh={() => void thanks.refreshReceipt()}
            onRetry={() => void retryMessage(receipt.id)}
            onComment={() => onLeave(thanksCommentHref(receipt))}
          />
          <Button onPress={() => onLeave(`/thanks/${encodeURIComponent(receipt.id)}`)}>
            {say('receipt')}
          </Button>
          {availablePolicy && (receipt.status === 'PAID' || receipt.status === 'REFUNDED') && (
            <Button variant="secondary" disabled={busy} onPress={() => void thanks.another()}>
              {say('another')}
            </Button>
          )}
        </View>
      ) : (
        <View style={styles.footer}>
          {/* While the balance is unknown, a space keeps the height of its line. */}
          <Text numberOfLines={1} style={styles.balance}>
            {paidBalance === null
              ? ' '
              : message(locale, 'thanks.usable', { amount: thanksCoins(paidBalance, locale) })}
          </Text>
          <ConfirmButton
            size="l"
            variant="brand"
            testID="thanks-send"
            // Shows a spinner during other tasks. While sending, the label says so instead.
            loading={otherTaskRunning}
            disabled={cannotSend && !otherTaskRunning}
            accessibilityState={{ disabled: cannotSend, busy }}
            onAsk={needsConfirmation ? () => setAmountToConfirm(draft.coins) : null}
            asked={amountToConfirm === draft.coins}
            onPress={send}
          >
            {sendLabel()}
          </ConfirmButton>
          {/* Scrolls the button back into view, as the error above it may have pushed it down. */}
          {!busy && (outcomeUnknown || thanks.error) && <ScrollIntoView>{null}</ScrollIntoView>}
        </View>
      )}
      {(blocked || frozen) && (
        <Button variant="secondary" onPress={() => onLeave('/support')}>
          {say('support')}
        </Button>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  amounts: { gap: theme.space[8] },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[8],
  },
  label: { ...appText.labelMedium, color: web.text2 },
  amount: { ...appText.title, color: web.text1, fontVariant: ['tabular-nums'] },
  words: { ...appText.label, color: web.text1 },
  quiet: { ...appText.label, color: web.text3, flexShrink: 1 },
  receipt: { gap: theme.space[12] },
  title: { ...appText.title, color: web.text1 },
  footer: { gap: theme.space[8] },
  balance: { ...appText.label, color: web.text2, textAlign: 'center' },
})
