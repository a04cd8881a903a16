import { use, useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import { formatCount, type CountForms } from '@/copy/format'
import { useVorda } from '@/client/useVorda'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'
import { StudioButton } from './StudioButton'
import { StudioCard } from './StudioCard'
import { StudioText } from './StudioText'
import { focusStudioField, isStudioFieldMounted } from './studioFields'

export interface IssueSummaryItem {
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
  views: readonly IssueSummaryItem[]
  /** Called with the key of the pressed issue. By default, focuses the issue's field. */
  onShow?: (key: string) => void
  /** Scrolls to the summary when it mounts, unless the field of the first issue is on the page. */
  scrollsIntoView?: boolean
}

/** Lists the errors in a form. Pressing one focuses its field. */
export function IssueSummary({
  views,
  onShow = focusStudioField,
  scrollsIntoView = false,
}: IssueSummaryProps) {
  const { locale } = useVorda()
  const summaryRef = useRef<View>(null)
  const scrollIntoView = use(ScrollIntoViewContext)
  const scrollToSummary = useEffectEvent(() => {
    const [firstIssue] = views
    if (!scrollsIntoView || !firstIssue || !summaryRef.current) return
    // If the first issue's field is on the page, `Editor` focuses the field instead.
    if (!isStudioFieldMounted(firstIssue.key)) scrollIntoView?.(summaryRef.current)
  })
  useEffect(() => scrollToSummary(), [])

  if (!views.length) return null
  return (
    <View ref={summaryRef}>
      <StudioCard testID="studio-issue-summary">
        <StudioText>{formatCount(views.length, TO_CHECK, locale)}</StudioText>
        {views.map(({ key, label, message }) => (
          <StudioButton key={key} variant="quiet" testID={`issue-link-${key}`} onPress={() => onShow(key)}>
            {`${label} — ${message}`}
          </StudioButton>
        ))}
      </StudioCard>
    </View>
  )
}
