import { StyleSheet, Text, View, type TextInput } from 'react-native'
import { noBreakHyphens } from '@/copy/format'
import { KInput } from '@/design/kit/KInput'
import { KTextarea } from '@/design/kit/KTextarea'
import { kit, theme } from '@/design/theme'
import { controlId } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'
import { IssueText } from './IssueText'
import { registerStudioField } from './studioFields'
import { studioStyles } from './studioStyles'
import { useStudioText } from './useStudioText'

interface FieldProps {
  label: string
  value: string
  onChange: (text: string) => void
  onBlur?: () => void
  multiline?: boolean
  numeric?: boolean
  maxLength?: number
  disabled?: boolean
  testID?: string
  /** The field's key in the service's error messages, such as "metadata.synopsis". */
  issueKey?: string
  error?: string | null
}

export function StudioField({
  label,
  value,
  onChange,
  onBlur,
  multiline = false,
  numeric = false,
  maxLength = 200,
  disabled = false,
  testID,
  issueKey,
  error,
}: FieldProps) {
  const say = useStudioText(WORDS)
  const Input = multiline ? KTextarea : KInput
  /** Lets `focusStudioField` find the input, for example when the field has an error. */
  const register = (input: TextInput | null) =>
    input && issueKey ? registerStudioField(issueKey, input) : undefined
  return (
    <View style={styles.field}>
      <Text style={fieldLabelStyle}>{noBreakHyphens(label)}</Text>
      <Input
        ref={register}
        testID={testID ?? `field-${controlId(label)}`}
        accessibilityLabel={error ? say('wrong', { label, error }) : label}
        value={value}
        onChangeText={onChange}
        onBlur={onBlur}
        autoCapitalize="none"
        keyboardType={numeric ? 'number-pad' : 'default'}
        maxLength={maxLength}
        disabled={disabled}
        layout={[multiline && styles.tall, !!error && styles.wrong]}
      />
      <IssueText field issueKey={issueKey} message={error} />
    </View>
  )
}

const WORDS = {
  wrong: {
    en: '{label}, error: {error}',
    ko: '{label}, 오류: {error}',
    ja: '{label}、エラー：{error}',
    'zh-Hant': '{label}，錯誤：{error}',
    'zh-Hans': '{label}，错误：{error}',
    pt: '{label}, erro: {error}',
    es: '{label}, error: {error}',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  field: { gap: theme.space[8] },
  tall: { minHeight: 120 },
  wrong: { borderWidth: 1, borderColor: '#ff6b6b' },
})

/** Aligns a field's label with the text inside the field. */
export const fieldLabelStyle = [studioStyles.label, { marginHorizontal: kit.input.paddingX }]
