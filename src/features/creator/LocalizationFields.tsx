import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { MetadataTranslationCandidate } from '@/contract/channels'
import {
  isTextLanguage,
  SUBTITLE_LANGUAGE_NAMES,
  TEXT_LANGUAGES,
  type TextLanguage,
} from '@/contract/languages'
import type { WorkAsset } from '@/contract/workAssets'
import {
  translationCandidateTexts,
  METADATA_FIELDS,
  METADATA_PICTURE_LABELS,
  withTranslation,
  type MetadataField,
  type MetadataPictureField,
  type Translations,
} from '@/rules/creator/metadataFields'
import { metadataPreview, type AutoTranslationPolicy } from '@/rules/creator/metadataPreview'
import { phrase } from '@/rules/phrase'
import { ArtworkPreview } from './ArtworkPreview'
import { AssetSelect } from './AssetSelect'
import { Choose } from './Choose'
import { LOCALIZATION_FIELDS_WORDS } from './parts/localizationFieldsWords'
import { StudioButton } from './StudioButton'
import { StudioCard } from './StudioCard'
import { StudioText } from './StudioText'
import { StudioField } from './StudioField'
import { useStudioText } from './useStudioText'

type Artwork = Readonly<Partial<Record<MetadataPictureField, string | null>>>

/** The fields that `LocalizationFields` edits in its `value`. */
interface Localized {
  translations?: Translations
  artworkTranslations?: Readonly<Partial<Record<TextLanguage, Artwork>>>
}

interface LocalizationFieldsProps<Value extends Localized> {
  value: Value
  onChange: (value: Value) => void
  /** The original texts and pictures, by field name. */
  source: Readonly<Partial<Record<MetadataField | MetadataPictureField, string | null>>>
  sourceLanguage?: TextLanguage | null
  /** The texts to translate. The preview shows the first one larger. */
  fields: readonly [MetadataField, MetadataField]
  placements?: readonly MetadataPictureField[]
  assets?: readonly WorkAsset[]
  /** The start of the test ids and of the issue keys. */
  prefix: string
  disabled?: boolean
  /** Error messages by issue key. */
  issues?: Readonly<Partial<Record<string, string>>>
  /** Machine translations of the texts that are edited here. */
  candidates?: readonly MetadataTranslationCandidate[]
  metadataPolicy?: AutoTranslationPolicy
}

const NO_PLACEMENTS: readonly MetadataPictureField[] = []
const NO_ASSETS: readonly WorkAsset[] = []
const NO_CANDIDATES: readonly MetadataTranslationCandidate[] = []

/** Edits texts and pictures for other languages. The caller saves them. */
export function LocalizationFields<Value extends Localized>({
  value,
  onChange,
  source,
  sourceLanguage = null,
  fields,
  placements = NO_PLACEMENTS,
  assets = NO_ASSETS,
  prefix,
  disabled = false,
  issues,
  candidates = NO_CANDIDATES,
  metadataPolicy,
}: LocalizationFieldsProps<Value>) {
  const say = useStudioText(LOCALIZATION_FIELDS_WORDS)
  const { locale } = useVorda()
  const [language, setLanguage] = useState<TextLanguage | ''>('')
  // The original texts are edited elsewhere, so their language is deselected here. The viewer may have
  // selected it before `sourceLanguage` had loaded.
  if (language === sourceLanguage) setLanguage('')
  const { translations, artworkTranslations } = value
  const isSourceCurrent = metadataPolicy?.currentSource !== false

  const changeTexts = (to: TextLanguage, texts: Record<string, string>) =>
    onChange({ ...value, translations: withTranslation(translations, to, fields, texts) })

  const changePicture = (to: TextLanguage, placement: MetadataPictureField, id: string | null) =>
    onChange({
      ...value,
      artworkTranslations: {
        ...artworkTranslations,
        [to]: { ...artworkTranslations?.[to], [placement]: id },
      },
    })

  const help = say('help')

  const languageSelect = (
    <Choose
      label={say('otherLanguages')}
      testID={`${prefix}-localization-language`}
      disabled={disabled}
      value={language}
      options={[
        { value: '', label: say('original') },
        ...TEXT_LANGUAGES.filter(code => code !== sourceLanguage).map(code => ({
          value: code,
          label: SUBTITLE_LANGUAGE_NAMES[code],
        })),
      ]}
      onChange={next => setLanguage(isTextLanguage(next) ? next : '')}
    />
  )
  if (!language) {
    return (
      <StudioCard>
        {languageSelect}
        <StudioText muted>{help}</StudioText>
      </StudioCard>
    )
  }

  const texts = Object.fromEntries(fields.map(field => [field, source[field] ?? '']))
  const preview = metadataPreview(texts, sourceLanguage, language, translations, candidates, metadataPolicy)
  const issueKeyOf = (field: string) => [prefix, 'translations', language, field].filter(Boolean).join('.')

  return (
    <StudioCard>
      {languageSelect}
      <StudioText muted>{help}</StudioText>
      {!isSourceCurrent && candidates.length > 0 && <StudioText muted>{say('refresh')}</StudioText>}
      {isSourceCurrent &&
        candidates
          .filter(candidate => candidate.locale === language)
          .map((candidate, index) => (
            <MachineTranslation
              key={index}
              candidate={candidate}
              fields={fields}
              id={`${prefix}-translation-candidate-${language}`}
              applyId={`${prefix}-apply-translation-${language}`}
              disabled={disabled}
              onApply={() => changeTexts(language, translationCandidateTexts(candidate, fields))}
            />
          ))}
      {fields.map(field => {
        const { label, maxLength, multiline } = METADATA_FIELDS[field]
        const key = issueKeyOf(field)
        return (
          <StudioField
            key={key}
            label={phrase(label, locale)}
            testID={key}
            issueKey={key}
            error={issues?.[key]}
            value={translations?.[language]?.[field] ?? ''}
            onChange={text => changeTexts(language, { [field]: text })}
            maxLength={maxLength}
            multiline={multiline}
            disabled={disabled}
          />
        )
      })}
      {placements.map(placement => (
        <TranslatedPicture
          key={placement}
          label={phrase(METADATA_PICTURE_LABELS[placement], locale)}
          testID={`${prefix}-artwork-${language}-${placement}`}
          assets={assets}
          translatedId={artworkTranslations?.[language]?.[placement] ?? null}
          defaultId={source[placement] ?? null}
          onChange={id => changePicture(language, placement, id)}
          disabled={disabled}
        />
      ))}
      <StudioText>{preview[fields[0]]}</StudioText>
      <StudioText muted>{preview[fields[1]]}</StudioText>
    </StudioCard>
  )
}

interface MachineTranslationProps {
  candidate: MetadataTranslationCandidate
  fields: readonly MetadataField[]
  id: string
  applyId: string
  disabled: boolean
  onApply: () => void
}

/** Shows a machine translation, with a button that copies it into the fields. */
function MachineTranslation({ candidate, fields, id, applyId, disabled, onApply }: MachineTranslationProps) {
  const say = useStudioText(LOCALIZATION_FIELDS_WORDS)
  const { status } = candidate
  return (
    <StudioCard testID={id}>
      <StudioText>{say('automatic')}</StudioText>
      <StudioText muted>
        {status === 'DONE' ? say('ready') : status === 'FAILED' ? say('failed') : say('preparing')}
      </StudioText>
      {status === 'DONE' && candidate.fields && (
        <>
          {fields.map(field => (
            <StudioText key={field}>{candidate.fields?.[field] ?? ''}</StudioText>
          ))}
          <StudioButton testID={applyId} disabled={disabled} onPress={onApply}>
            {say('apply')}
          </StudioButton>
        </>
      )}
    </StudioCard>
  )
}

interface TranslatedPictureProps {
  label: string
  testID: string
  assets: readonly WorkAsset[]
  /** The picture for this language, or null if there is none. */
  translatedId: string | null
  /** The original picture, which is shown if `translatedId` is null. */
  defaultId: string | null
  onChange: (id: string | null) => void
  disabled: boolean
}

/** Selects and shows the picture for one language. */
function TranslatedPicture(props: TranslatedPictureProps) {
  const { label, testID, assets, translatedId, defaultId, onChange, disabled } = props
  const say = useStudioText(LOCALIZATION_FIELDS_WORDS)
  // Pictures that the service has made from an uploaded one, whose id is the `sourceAssetId`.
  const processedPictures = assets.filter(({ kind, sourceAssetId }) => kind === 'IMAGE' && sourceAssetId)
  const shownAsset = assets.find(({ id }) => id === (translatedId ?? defaultId))
  return (
    <StudioCard>
      <AssetSelect
        label={label}
        kind="IMAGE"
        testID={testID}
        assets={processedPictures}
        value={translatedId}
        onChange={onChange}
        disabled={disabled}
      />
      {translatedId === null && <StudioText muted>{say('defaultImage')}</StudioText>}
      <ArtworkPreview uri={shownAsset?.previewUrl ?? null} label={label} />
    </StudioCard>
  )
}
