import { StyleSheet } from 'react-native'
import { hyphensHeld, signsHeld } from '@/copy/format'
import { appText } from '@/design/appStyles'
import { Spoken } from '@/design/pieces/Spoken'
import { kit } from '@/design/theme'

/** The colour of whatever is wrong in a form. */
export const ERROR_COLOR = '#ff6b6b'

interface IssueTextProps {
  issueKey?: string
  message?: string | null
  /** It stands at an input, in line with the text there. */
  field?: boolean
}

/** What is wrong with one field. */
export const IssueText = ({ issueKey, message, field = false }: IssueTextProps) =>
  message ? (
    <Spoken testID={issueKey && `issue-${issueKey}`} style={[styles.error, field && styles.field]}>
      {hyphensHeld(signsHeld(message))}
    </Spoken>
  ) : null

const styles = StyleSheet.create({
  error: { ...appText.label, color: ERROR_COLOR },
  field: { marginHorizontal: kit.input.paddingX },
})
