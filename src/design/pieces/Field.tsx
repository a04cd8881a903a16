import { KField, type KFieldProps } from '../kit/KField'
import { KInput, type KInputProps } from '../kit/KInput'
import { KTextarea } from '../kit/KTextarea'

interface FieldProps extends Omit<KInputProps, 'size'>, Pick<KFieldProps, 'label' | 'help' | 'error'> {}

export function Field({ label, help, error, multiline = false, ...rest }: FieldProps) {
  const Input = multiline ? KTextarea : KInput
  return (
    <KField label={label} help={help} error={error}>
      <Input accessibilityLabel={label} autoCapitalize="none" {...rest} />
    </KField>
  )
}
