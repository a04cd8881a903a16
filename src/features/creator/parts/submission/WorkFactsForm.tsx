import {
  RELEASE_SURFACES,
  SOURCE_LANGUAGES,
  type SubmissionForm,
} from '@/rules/creator/initialSubmissionForm'
import { Choose } from '../../Choose'
import { StudioCard } from '../../StudioCard'
import { StudioField } from '../../StudioField'
import { Toggle } from '../../Toggle'
import { useStudioText } from '../../useStudioText'
import { WORK_FACTS_WORDS } from './workFactsWords'

interface WorkFactsFormProps {
  form: SubmissionForm
  onChange: (changes: Partial<SubmissionForm>) => void
  disabled: boolean
  /** Returns the error message of a field. */
  issueOf: (key: string) => string | undefined
}

const LONG_TEXT = 20_000

/** Edits the facts about a submitted work, such as its title and rights holder. */
export function WorkFactsForm({ form, onChange, disabled, issueOf }: WorkFactsFormProps) {
  const say = useStudioText(WORK_FACTS_WORDS)
  const surfaceLabels = {
    TBD: say('toBeDecided'),
    VORDA_HOSTED: say('hosted'),
    YOUTUBE: 'YouTube',
    HYBRID: say('hybrid'),
  }
  return (
    <StudioCard>
      <StudioField
        label={say('workTitle')}
        value={form.title}
        onChange={title => onChange({ title })}
        issueKey="title"
        error={issueOf('title')}
        disabled={disabled}
      />
      <StudioField
        label={say('creator')}
        value={form.creatorName}
        onChange={creatorName => onChange({ creatorName })}
        issueKey="creatorName"
        error={issueOf('creatorName')}
        disabled={disabled}
      />
      <StudioField
        label={say('rightsHolder')}
        value={form.rightsHolder}
        onChange={rightsHolder => onChange({ rightsHolder })}
        issueKey="rightsHolder"
        error={issueOf('rightsHolder')}
        disabled={disabled}
      />
      <Choose
        label={say('language')}
        value={form.sourceLanguage ?? ''}
        options={[{ value: '', label: say('unknown') }, ...SOURCE_LANGUAGES]}
        onChange={next =>
          onChange({ sourceLanguage: SOURCE_LANGUAGES.find(({ value }) => value === next)?.value ?? null })
        }
        disabled={disabled}
      />
      <Choose
        label={say('surface')}
        value={form.releaseSurface}
        options={RELEASE_SURFACES.map(value => ({ value, label: surfaceLabels[value] }))}
        onChange={next =>
          onChange({ releaseSurface: RELEASE_SURFACES.find(surface => surface === next) ?? 'TBD' })
        }
        disabled={disabled}
      />
      <Toggle
        label={say('onBehalf')}
        value={form.onBehalfOf}
        onChange={onBehalfOf => onChange({ onBehalfOf })}
        disabled={disabled}
      />
      <StudioField
        label={say('synopsis')}
        value={form.synopsis}
        onChange={synopsis => onChange({ synopsis })}
        issueKey="synopsis"
        error={issueOf('synopsis')}
        maxLength={LONG_TEXT}
        multiline
        disabled={disabled}
      />
      <StudioField
        label={say('sourceRecord')}
        value={form.sourceReference}
        onChange={sourceReference => onChange({ sourceReference })}
        issueKey="sourceReference"
        error={issueOf('sourceReference')}
        disabled={disabled}
      />
      <StudioField
        label={say('notes')}
        value={form.notes}
        onChange={notes => onChange({ notes })}
        issueKey="notes"
        error={issueOf('notes')}
        maxLength={LONG_TEXT}
        multiline
        disabled={disabled}
      />
    </StudioCard>
  )
}
