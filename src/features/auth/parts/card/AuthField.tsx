import { StyleSheet, View } from 'react-native'
import { KField } from '@/design/kit/KField'
import { KInput, type KInputProps } from '@/design/kit/KInput'

interface AuthFieldProps extends KInputProps {
  label: string
  help?: string
  error?: string
  /** Hides the field from viewers, but not from password managers. */
  hidden?: boolean
}

/** An input with its label. A hidden field stays mounted, so that password managers can fill it in. */
export const AuthField = ({ label, help, error, hidden = false, ...rest }: AuthFieldProps) => (
  <View
    aria-hidden={hidden}
    importantForAccessibility={hidden ? 'no-hide-descendants' : 'auto'}
    style={hidden && styles.hidden}
  >
    <KField label={label} help={help} error={error}>
      <KInput size="l" accessibilityLabel={label} autoCapitalize="none" {...rest} />
    </KField>
  </View>
)

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
})
