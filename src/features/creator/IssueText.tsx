import { StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'

/** The colour of whatever is wrong in a form. */
export const ERROR_COLOR = '#ff6b6b'

interface IssueTextProps {
  issueKey?: string
  message?: string | null
}

/** What is wrong with one field. */
export const IssueText = ({ issueKey, message }: IssueTextProps) =>
  message ? (
    <Text testID={issueKey && `issue-${issueKey}`} accessibilityRole="alert" style={styles.error}>
      {message}
    </Text>
  ) : null

const styles = StyleSheet.create({ error: { ...appText.label, color: ERROR_COLOR } })
