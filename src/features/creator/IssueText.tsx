import { StyleSheet } from 'react-native'
import { noBreakHyphens, noBreakSeparators } from '@/copy/format'
import { LiveText } from '@/design/pieces/LiveText'
import { kit } from '@/design/theme'
import { studioStyles } from './studioStyles'

interface IssueTextProps {
  issueKey?: string
  message?: string | null
  /** Aligns the message with the text inside an input. */
  field?: boolean
}

export const IssueText = ({ issueKey, message, field = false }: IssueTextProps) =>
  message ? (
    <LiveText testID={issueKey && `issue-${issueKey}`} style={[studioStyles.error, field && styles.field]}>
      {noBreakHyphens(noBreakSeparators(message))}
    </LiveText>
  ) : null

const styles = StyleSheet.create({ field: { marginHorizontal: kit.input.paddingX } })
