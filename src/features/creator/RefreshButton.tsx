import { StyleSheet, View } from 'react-native'
import { theme } from '@/design/theme'
import { Button } from './Button'
import { Feedback } from './Feedback'

interface RefreshButtonProps {
  children: string
  busy: boolean
  disabled?: boolean
  onPress: () => void
}

/** Reads a list again. That it does shows beside it, so that nothing below moves. */
export const RefreshButton = ({ children, busy, disabled, onPress }: RefreshButtonProps) => (
  <View style={styles.row}>
    <Button variant="quiet" disabled={disabled} onPress={onPress}>
      {children}
    </Button>
    <Feedback busy={busy} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
})
