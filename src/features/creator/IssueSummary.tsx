import { use, useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import { formatCount, type CountForms } from '@/copy/format'
import { useVorda } from '@/client/useVorda'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'
import { StudioButton } from './StudioButton'
import { StudioCard } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { focusStudioField, isStudioField } from './studioFields'

export interface IssueView {
  key: string
  /** The field's name on screen. */
  label: string
  message: string
}

const TO_CHECK: CountForms = {
  en: ['Check {n} item below.', 'Check {n} items below.'],
  ko: '아래 {n}개 항목을 확인하세요.',
  ja: '下の{n}件を確認してください。',
  'zh-Hant': '請檢查下方 {n} 個項目。',
  'zh-Hans': '请检查下方 {n} 个项目。',
  pt: ['Verifique {n} item abaixo.', 'Verifique {n} itens abaixo.'],
  es: ['Revisa {n} elemento abajo.', 'Revisa {n} elementos abajo.'],
}

interface IssueSummaryProps {
  views: readonly IssueView[]
  /** Reveals and focuses a field that may be out of sight. */
  onShow?: (key: string) => void
  /** Comes into sight where no field takes the cursor; a new `key` with each refusal does it again. */
  inSight?: boolean
}

/** Lists what is wrong in a form; each entry leads to its field. */
export function IssueSummary({ views, onShow = focusStudioField, inSight = false }: IssueSummaryProps) {
  const { locale } = useVorda()
  const summary = useRef<View>(null)
  const reveal = use(ScrollIntoViewContext)
  const showAlone = useEffectEvent(() => {
    const [first] = views
    if (inSight && first && summary.current && !isStudioField(first.key)) reveal?.(summary.current)
  })
  useEffect(() => showAlone(), [])

  if (!views.length) return null
  return (
    <View ref={summary}>
      <StudioCard testID="studio-issue-summary">
        <StudioCopy>{formatCount(views.length, TO_CHECK, locale)}</StudioCopy>
        {views.map(({ key, label, message }) => (
          <StudioButton key={key} variant="quiet" testID={`issue-link-${key}`} onPress={() => onShow(key)}>
            {`${label} — ${message}`}
          </StudioButton>
        ))}
      </StudioCard>
    </View>
  )
}
