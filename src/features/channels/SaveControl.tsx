import { useVorda } from '@/client/useVorda'
import { RelationshipToggle, type RelationshipToggleOptions } from './parts/RelationshipToggle'

interface SaveControlProps extends RelationshipToggleOptions {
  workId: string
  /** Required, because without it, the button would offer to save a series that is already saved. */
  initialSaved: boolean
  onChange?: (saved: boolean) => void
}

/** The button that saves a series to the viewer's list. */
export function SaveControl({ workId, initialSaved, onChange, ...options }: SaveControlProps) {
  const { viewer } = useVorda()
  return (
    <RelationshipToggle
      // Mounts a new button for another viewer or series, so that it starts with their `initial` state.
      key={`${viewer?.id}:${workId}`}
      kind="saves"
      id={workId}
      initial={initialSaved}
      onChanged={onChange}
      {...options}
    />
  )
}
