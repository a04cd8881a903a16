import { StyleSheet } from 'react-native'
import { hyphensHeld, signsHeld } from '@/copy/format'
import { Spoken } from '@/design/pieces/Spoken'
import { kit } from '@/design/theme'
import { s } from './studioStyles'

interface IssueTextProps {
  issueKey?: string
  message?: string | null
  /** It stands at an input, in line with the text there. */
  field?: boolean
}

/** What is wrong with one field. */
export const IssueText = ({ issueKey, message, field = false }: IssueTextProps) =>
  message ? (
    <Spoken testID={issueKey && `issue-${issueKey}`} style={[s.error, field && styles.field]}>
      {hyphensHeld(signsHeld(message))}
    </Spoken>
  ) : null

const styles = StyleSheet.create({ field: { marginHorizontal: kit.input.paddingX } })
