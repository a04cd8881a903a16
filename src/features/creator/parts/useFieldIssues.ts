import { useEffect, useEffectEvent, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { fieldIssuesOf, withoutEditedIssues } from '@/rules/studio/fieldIssues'
import { focusStudioField } from '../studioFields'

const noIssue = () => undefined

/**
 * Returns a function that gives a field's error message until the field is edited. Also focuses the first
 * field with an error, because that field may be far above the save button.
 */
export function useFieldIssues(error: unknown, form: unknown): (key: string) => string | undefined {
  const { locale } = useVorda()
  // The latest error, with the form as it was then. Fields that have changed since lose their message.
  const [lastFailure, setLastFailure] = useState({ error, form })
  if (lastFailure.error !== error) setLastFailure({ error, form })
  const issues = withoutEditedIssues(fieldIssuesOf(error, locale), lastFailure.form, form)
  const showFirst = useEffectEvent(() => {
    const [first] = issues
    if (first) focusStudioField(first.key)
  })
  useEffect(() => {
    if (error) showFirst()
  }, [error])
  // Always the same function while there are no errors, so that typing renders only the edited field again.
  return issues.length === 0 ? noIssue : key => issues.find(issue => issue.key === key)?.message
}
