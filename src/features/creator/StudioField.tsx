import { StyleSheet, Text, View, type TextInput } from 'react-native'
import { hyphensHeld } from '@/copy/format'
import { KInput } from '@/design/kit/KInput'
import { KTextarea } from '@/design/kit/KTextarea'
import { kit, theme, web } from '@/design/theme'
import { controlId } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'
import { ERROR_COLOR, IssueText } from './IssueText'
import { registerStudioField } from './studioFields'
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
  /** The path of the server's issues with this field, joined with dots: "metadata.synopsis". */
  issueKey?: string
  error?: string | null
}

/** A labelled text input of creators' forms. */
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
  const register = (input: TextInput | null) =>
    input && issueKey ? registerStudioField(issueKey, input) : undefined
  return (
    <View style={styles.field}>
      <Text style={aboveField}>{hyphensHeld(label)}</Text>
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
  label: { color: web.text2, fontSize: theme.fontSize[14], lineHeight: 20, fontWeight: '500' },
  tall: { minHeight: 120 },
  wrong: { borderWidth: 1, borderColor: ERROR_COLOR },
})

/** The look of a small heading in a form. */
export const labelStyle = styles.label

/** A field's label lines up with the text inside the field. */
export const aboveField = [styles.label, { marginHorizontal: kit.input.paddingX }]
