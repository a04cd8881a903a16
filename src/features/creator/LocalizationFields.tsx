import { useState } from 'react'
import type { MetadataTranslationCandidate } from '@/contract/channels'
import {
  isTextLanguage,
  SUBTITLE_LANGUAGE_NAMES,
  TEXT_LANGUAGES,
  type TextLanguage,
} from '@/contract/languages'
import type { WorkAsset } from '@/contract/workAssets'
import {
  candidateTexts,
  METADATA_FIELDS,
  METADATA_PLACEMENTS,
  withTranslation,
  type MetadataField,
  type MetadataPlacement,
  type Translations,
} from '@/rules/creator/localizationFields'
import { metadataPreview, type MetadataPolicy } from '@/rules/creator/metadataPreview'
import { ArtworkPreview } from './ArtworkPreview'
import { AssetSelect } from './AssetSelect'
import { Choose } from './Choose'
import { StudioButton } from './StudioButton'
import { StudioCard } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { StudioField } from './StudioField'
import { useStudioText } from './useStudioText'

type Artwork = Readonly<Partial<Record<MetadataPlacement, string | null>>>

/** The part of the caller's record that this card writes. */
interface Localized {
  translations?: Translations
  artworkTranslations?: Readonly<Partial<Record<TextLanguage, Artwork>>>
}

interface LocalizationFieldsProps<Value extends Localized> {
  value: Value
  onChange: (value: Value) => void
  /** The original texts by field, and the original pictures by placement. */
  source: Readonly<Partial<Record<MetadataField | MetadataPlacement, string | null>>>
  sourceLanguage?: TextLanguage | null
  /** The first is the preview's main line. */
  fields: readonly [MetadataField, MetadataField]
  placements?: readonly MetadataPlacement[]
  assets?: readonly WorkAsset[]
  /** Begins the ids of the controls and the keys of their issues. */
  prefix: string
  disabled?: boolean
  /** What the service finds wrong, by key. */
  issues?: Readonly<Partial<Record<string, string>>>
  /** The machine translations of this one item. */
  candidates?: readonly MetadataTranslationCandidate[]
  metadataPolicy?: MetadataPolicy
}

const NO_PLACEMENTS: readonly MetadataPlacement[] = []
const NO_ASSETS: readonly WorkAsset[] = []
const NO_CANDIDATES: readonly MetadataTranslationCandidate[] = []

/** A creator's own texts and pictures for the other languages. The caller saves them with everything else. */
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
  const t = useStudioText()
  const [chosen, setChosen] = useState<TextLanguage | ''>('')
  /** The original has a form of its own, also once it becomes known what language that is. */
  if (chosen && chosen === sourceLanguage) setChosen('')
  const language = chosen === sourceLanguage ? '' : chosen
  const { translations, artworkTranslations } = value
  const current = metadataPolicy?.currentSource !== false

  const write = (to: TextLanguage, texts: Record<string, string>) =>
    onChange({ ...value, translations: withTranslation(translations, to, fields, texts) })

  const link = (to: TextLanguage, placement: MetadataPlacement, id: string | null) =>
    onChange({
      ...value,
      artworkTranslations: {
        ...artworkTranslations,
        [to]: { ...artworkTranslations?.[to], [placement]: id },
      },
    })

  const original = t('Original / default', '원문 / 기본', '原文 / デフォルト', {
    'zh-Hant': '原文 / 預設',
    'zh-Hans': '原文 / 默认',
    pt: 'Original / padrão',
    es: 'Original / predeterminado',
  })

  const help = t(
    'Preview: selected-language text, then English, then the original, field by field. Your own text takes priority over automatic text; an empty field shows the automatic text. Automatic text appears only with auto-publication enabled; review candidates need Apply. Missing images use the default. Use the existing save and publish controls.',
    '미리보기 문구는 항목마다 선택 언어, 영어, 원문 순으로 표시해요. 직접 쓴 번역이 자동 번역보다 우선하고, 비워 둔 칸에는 자동 번역이 보여요. 자동 공개 설정일 때만 자동 문구가 보이며, 검토 후보는 적용해야 보여요. 미등록 이미지는 기본 이미지를 사용해요. 기존 저장·공개 버튼을 사용해 주세요.',
    'プレビューの文は、項目ごとに選択した言語、英語、原文の順で表示されます。自分で書いた翻訳は自動翻訳より優先され、空欄には自動翻訳が表示されます。自動翻訳は自動公開を有効にしたときだけ表示され、確認待ちの候補は適用が必要です。未登録の画像はデフォルトを使います。保存と公開はいつものボタンで行ってください。',
    {
      'zh-Hant':
        '預覽文字會逐欄依序採用所選語言、英文、原文。你自己寫的翻譯優先於自動翻譯；留空的欄位會顯示自動翻譯。只有啟用自動公開時才會顯示自動文字，待審核的候選翻譯需要套用。未設定的圖片會使用預設圖片。請使用原有的儲存與發布按鈕。',
      'zh-Hans':
        '预览文字会逐项依次采用所选语言、英文、原文。你自己写的翻译优先于自动翻译；留空的字段会显示自动翻译。只有启用自动公开时才会显示自动文字，待审核的候选翻译需要应用。未设置的图片会使用默认图片。请使用原有的保存和发布按钮。',
      pt: 'Prévia: campo a campo, aparece o texto no idioma escolhido, depois em inglês, depois o original. Seu texto vale mais que o automático; um campo vazio mostra o texto automático. O texto automático só aparece com a publicação automática ativada; candidatos em revisão precisam ser aplicados. Imagens ausentes usam a padrão. Use os botões de salvar e publicar de sempre.',
      es: 'Vista previa: campo por campo, aparece el texto en el idioma elegido, luego en inglés y luego el original. Tu texto tiene prioridad sobre el automático; un campo vacío muestra el texto automático. El texto automático solo aparece con la publicación automática activada; los candidatos en revisión deben aplicarse. Las imágenes que faltan usan la predeterminada. Usa los botones de guardar y publicar de siempre.',
    },
  )

  const chooser = (
    <Choose
      label={t('Other languages · Optional', '다른 언어 · 선택', 'その他の言語 · 任意', {
        'zh-Hant': '其他語言 · 選填',
        'zh-Hans': '其他语言 · 选填',
        pt: 'Outros idiomas · Opcional',
        es: 'Otros idiomas · Opcional',
      })}
      testID={`${prefix}-localization-language`}
      disabled={disabled}
      value={language}
      options={[
        { value: '', label: original },
        ...TEXT_LANGUAGES.filter(code => code !== sourceLanguage).map(code => ({
          value: code,
          label: SUBTITLE_LANGUAGE_NAMES[code],
        })),
      ]}
      onChange={next => setChosen(isTextLanguage(next) ? next : '')}
    />
  )
  if (!language) {
    return (
      <StudioCard>
        {chooser}
        <StudioCopy muted>{help}</StudioCopy>
      </StudioCard>
    )
  }

  const texts = Object.fromEntries(fields.map(field => [field, source[field] ?? '']))
  const preview = metadataPreview(texts, sourceLanguage, language, translations, candidates, metadataPolicy)
  const keyOf = (field: string) => [prefix, 'translations', language, field].filter(Boolean).join('.')

  return (
    <StudioCard>
      {chooser}
      <StudioCopy muted>{help}</StudioCopy>
      {!current && candidates.length > 0 && (
        <StudioCopy muted>
          {t(
            'Save and refresh source changes to get current automatic translations.',
            '원문 변경을 저장하고 새로고침하면 최신 자동 번역을 볼 수 있어요.',
            '原文の変更を保存して再読み込みすると、最新の自動翻訳を確認できます。',
            {
              'zh-Hant': '儲存原文的變更並重新整理，即可取得最新的自動翻譯。',
              'zh-Hans': '保存原文的更改并刷新，即可获取最新的自动翻译。',
              pt: 'Salve as alterações do original e atualize para ver as traduções automáticas atuais.',
              es: 'Guarda los cambios del original y actualiza para ver las traducciones automáticas actuales.',
            },
          )}
        </StudioCopy>
      )}
      {current &&
        candidates
          .filter(({ locale }) => locale === language)
          .map((candidate, index) => (
            <Candidate
              key={index}
              candidate={candidate}
              fields={fields}
              id={`${prefix}-translation-candidate-${language}`}
              applyId={`${prefix}-apply-translation-${language}`}
              disabled={disabled}
              onApply={() => write(language, candidateTexts(candidate, fields))}
            />
          ))}
      {fields.map(field => {
        const { label, maxLength, multiline } = METADATA_FIELDS[field]
        const key = keyOf(field)
        return (
          <StudioField
            key={key}
            label={t(...label)}
            testID={key}
            issueKey={key}
            error={issues?.[key]}
            value={translations?.[language]?.[field] ?? ''}
            onChange={text => write(language, { [field]: text })}
            maxLength={maxLength}
            multiline={multiline}
            disabled={disabled}
          />
        )
      })}
      {placements.map(placement => {
        const label = t(...METADATA_PLACEMENTS[placement])
        const own = artworkTranslations?.[language]?.[placement] ?? null
        const shown = assets.find(({ id }) => id === (own ?? source[placement]))
        return (
          <StudioCard key={placement}>
            <AssetSelect
              label={label}
              kind="IMAGE"
              testID={`${prefix}-artwork-${language}-${placement}`}
              assets={assets.filter(({ kind, sourceAssetId }) => kind === 'IMAGE' && sourceAssetId)}
              value={own}
              onChange={id => link(language, placement, id)}
              disabled={disabled}
            />
            {own === null && (
              <StudioCopy muted>
                {t('Using default image', '기본 이미지 사용 중', 'デフォルトの画像を使用中', {
                  'zh-Hant': '使用預設圖片',
                  'zh-Hans': '使用默认图片',
                  pt: 'Usando a imagem padrão',
                  es: 'Se usa la imagen predeterminada',
                })}
              </StudioCopy>
            )}
            <ArtworkPreview uri={shown?.previewUrl ?? null} label={label} />
          </StudioCard>
        )
      })}
      <StudioCopy>{preview[fields[0]]}</StudioCopy>
      <StudioCopy muted>{preview[fields[1]]}</StudioCopy>
    </StudioCard>
  )
}

interface CandidateProps {
  candidate: MetadataTranslationCandidate
  fields: readonly MetadataField[]
  id: string
  applyId: string
  disabled: boolean
  onApply: () => void
}

/** A machine translation, with the way to take it over. */
function Candidate({ candidate, fields, id, applyId, disabled, onApply }: CandidateProps) {
  const t = useStudioText()
  const { status } = candidate
  const ready = t('Translation ready to review', '번역 검토 가능', '翻訳を確認できます', {
    'zh-Hant': '翻譯可供審核',
    'zh-Hans': '翻译可供审核',
    pt: 'Tradução pronta para revisão',
    es: 'Traducción lista para revisar',
  })
  const failed = t(
    'Translation failed. Your edits are preserved.',
    '번역 실패. 수정 내용은 유지돼요.',
    '翻訳に失敗しました。編集内容は残っています。',
    {
      'zh-Hant': '翻譯失敗。你的編輯內容會保留。',
      'zh-Hans': '翻译失败。你的编辑内容会保留。',
      pt: 'A tradução falhou. Suas edições foram mantidas.',
      es: 'La traducción falló. Tus cambios se conservan.',
    },
  )
  const preparing = t('Preparing translation…', '번역 준비 중…', '翻訳を準備中…', {
    'zh-Hant': '正在準備翻譯…',
    'zh-Hans': '正在准备翻译…',
    pt: 'Preparando a tradução…',
    es: 'Preparando la traducción…',
  })
  return (
    <StudioCard testID={id}>
      <StudioCopy>
        {t('Automatic text translation', '자동 문구 번역', 'テキストの自動翻訳', {
          'zh-Hant': '文字自動翻譯',
          'zh-Hans': '文字自动翻译',
          pt: 'Tradução automática do texto',
          es: 'Traducción automática del texto',
        })}
      </StudioCopy>
      <StudioCopy muted>{status === 'DONE' ? ready : status === 'FAILED' ? failed : preparing}</StudioCopy>
      {status === 'DONE' && candidate.fields && (
        <>
          {fields.map(field => (
            <StudioCopy key={field}>{candidate.fields?.[field] ?? ''}</StudioCopy>
          ))}
          <StudioButton testID={applyId} disabled={disabled} onPress={onApply}>
            {t('Apply translation', '번역 적용', '翻訳を適用', {
              'zh-Hant': '套用翻譯',
              'zh-Hans': '应用翻译',
              pt: 'Aplicar tradução',
              es: 'Aplicar traducción',
            })}
          </StudioButton>
        </>
      )}
    </StudioCard>
  )
}
