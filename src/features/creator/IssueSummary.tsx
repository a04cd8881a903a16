import { formatNumber } from '@/copy/format'
import { useVorda } from '@/client/useVorda'
import { Button } from './Button'
import { Card } from './Card'
import { Copy } from './Copy'
import { focusStudioField } from './studioFields'
import { useStudioText } from './useStudioText'

export interface IssueView {
  key: string
  /** The field's name on screen. */
  label: string
  message: string
}

interface IssueSummaryProps {
  views: readonly IssueView[]
  /** Reveals and focuses a field that may be out of sight. */
  onShow?: (key: string) => void
}

/** Lists what is wrong in a form; each entry leads to its field. */
export function IssueSummary({ views, onShow = focusStudioField }: IssueSummaryProps) {
  const t = useStudioText()
  const { locale } = useVorda()
  if (!views.length) return null
  const n = formatNumber(views.length, locale)
  const one = views.length === 1
  return (
    <Card testID="studio-issue-summary">
      <Copy>
        {t(
          `Check ${n} ${one ? 'item' : 'items'} below.`,
          `아래 ${n}개 항목을 확인하세요.`,
          `下の${n}件を確認してください。`,
          {
            'zh-Hant': `請檢查下方 ${n} 個項目。`,
            'zh-Hans': `请检查下方 ${n} 个项目。`,
            pt: `Verifique ${n} ${one ? 'item' : 'itens'} abaixo.`,
            es: `Revisa ${n} ${one ? 'elemento' : 'elementos'} abajo.`,
          },
        )}
      </Copy>
      {views.map(({ key, label, message }) => (
        <Button key={key} variant="quiet" testID={`issue-link-${key}`} onPress={() => onShow(key)}>
          {`${label} — ${message}`}
        </Button>
      ))}
    </Card>
  )
}
