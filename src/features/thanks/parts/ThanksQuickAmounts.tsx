import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatNumber } from '@/copy/format'
import { KChip } from '@/design/kit/KChip'
import { theme } from '@/design/theme'
import { thanksQuickAmounts } from '@/rules/thanks/thanksAmounts'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'

interface ThanksQuickAmountsProps {
  amounts: readonly number[]
  coins: number
  disabled: boolean
  onChange: (amount: number) => void
}

export function ThanksQuickAmounts({ amounts, coins, disabled, onChange }: ThanksQuickAmountsProps) {
  const { locale } = useVorda()
  const say = useWords(THANKS_TEXTS)
  const quickAmounts = thanksQuickAmounts(amounts)
  if (!quickAmounts.length) return null
  return (
    <View role="group" accessibilityLabel={say('amount')} style={styles.row}>
      {quickAmounts.map(amount => (
        <KChip
          key={amount}
          testID={`thanks-amount-${amount}`}
          pressed={coins === amount}
          disabled={disabled}
          onPress={() => onChange(amount)}
          layout={styles.chip}
        >
          {formatNumber(amount, locale)}
        </KChip>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space[8] },
  chip: { flex: 1, justifyContent: 'center' },
})
