import { StyleSheet, View } from 'react-native'
import { theme } from '@/design/theme'
import { Feedback } from './Feedback'
import { StudioButton } from './StudioButton'

interface RefreshButtonProps {
  children: string
  busy: boolean
  disabled?: boolean
  onPress: () => void
}

/** Reloads a list. The spinner appears beside the button, so that nothing below moves. */
export const RefreshButton = ({ children, busy, disabled, onPress }: RefreshButtonProps) => (
  <View style={styles.row}>
    <StudioButton variant="quiet" disabled={disabled} onPress={onPress}>
      {children}
    </StudioButton>
    <Feedback busy={busy} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
})
