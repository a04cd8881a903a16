import { Check } from './Check'
import { METADATA_TRANSLATION_CONTROLS_WORDS } from './parts/metadataTranslationControlsWords'
import { StudioCard } from './StudioCard'
import { StudioText } from './StudioText'
import { useStudioText } from './useStudioText'

interface Switches {
  autoTranslateMetadata?: boolean
  reviewAutoMetadataTranslations?: boolean
}

interface MetadataTranslationControlsProps<Value extends Switches> {
  value: Value
  onChange: (value: Value) => void
  disabled?: boolean
}

/**
 * Switches for translating a channel's titles and descriptions automatically, and for reviewing the
 * translations before they are published.
 */
export function MetadataTranslationControls<Value extends Switches>({
  value,
  onChange,
  disabled = false,
}: MetadataTranslationControlsProps<Value>) {
  const say = useStudioText(METADATA_TRANSLATION_CONTROLS_WORDS)
  const { autoTranslateMetadata, reviewAutoMetadataTranslations } = value
  return (
    <StudioCard>
      <StudioText>{say('title')}</StudioText>
      <StudioText muted>{say('about')}</StudioText>
      <Check
        testID="metadata-auto-translate"
        label={say('automatic')}
        value={autoTranslateMetadata ?? true}
        disabled={disabled}
        onChange={next => onChange({ ...value, autoTranslateMetadata: next })}
      />
      <Check
        testID="metadata-review-translations"
        label={say('review')}
        value={reviewAutoMetadataTranslations ?? false}
        disabled={disabled || autoTranslateMetadata === false}
        onChange={next => onChange({ ...value, reviewAutoMetadataTranslations: next })}
      />
    </StudioCard>
  )
}
