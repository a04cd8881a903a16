import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import {
  hiddenNoticeText,
  workStage,
  workStageLabel,
  workStages,
  type StagedWork,
} from '@/rules/studio/workStage'
import { Card } from './Card'
import { Copy } from './Copy'
import { useStudioText } from './useStudioText'

interface WorkProgressProps {
  work: StagedWork
  /** Without the card around it. */
  bare?: boolean
}

/** Where a work stands on its way to the viewers, and what comes next. */
export function WorkProgress({ work, bare = false }: WorkProgressProps) {
  const t = useStudioText()
  const { locale } = useVorda()
  const stage = workStage(work, null, locale)
  const at = workStages.findIndex(({ id }) => id === stage.id)
  const n = workStages.length

  const title = t('Registration progress', '등록 진행', '登録の進み具合', {
    'zh-Hant': '登錄進度',
    'zh-Hans': '登记进度',
    pt: 'Andamento do cadastro',
    es: 'Progreso del registro',
  })

  const steps = workStages.map(({ id }, index) => {
    const k = index + 1
    const label = workStageLabel(id, locale)
    const current = index === at
    const step = t(`Step ${k}. ${label}`, `${k}단계. ${label}`, `ステップ${k}. ${label}`, {
      'zh-Hant': `第 ${k} 步：${label}`,
      'zh-Hans': `第 ${k} 步：${label}`,
      pt: `Etapa ${k}. ${label}`,
      es: `Paso ${k}. ${label}`,
    })
    const now = t(` · Now: ${stage.state}`, ` · 현재: ${stage.state}`, ` · 現在: ${stage.state}`, {
      'zh-Hant': ` · 目前：${stage.state}`,
      'zh-Hans': ` · 目前：${stage.state}`,
      pt: ` · Agora: ${stage.state}`,
      es: ` · Ahora: ${stage.state}`,
    })
    const place = t(
      `Step ${k} of ${n}, ${label}`,
      `${n}단계 중 ${k}단계, ${label}`,
      `${n}ステップ中${k}、${label}`,
      {
        'zh-Hant': `第 ${k} 步，共 ${n} 步，${label}`,
        'zh-Hans': `第 ${k} 步，共 ${n} 步，${label}`,
        pt: `Etapa ${k} de ${n}, ${label}`,
        es: `Paso ${k} de ${n}, ${label}`,
      },
    )
    const currentStep = t(
      `, current step, ${stage.state}`,
      `, 현재 단계, ${stage.state}`,
      `、現在のステップ、${stage.state}`,
      {
        'zh-Hant': `，目前步驟，${stage.state}`,
        'zh-Hans': `，当前步骤，${stage.state}`,
        pt: `, etapa atual, ${stage.state}`,
        es: `, paso actual, ${stage.state}`,
      },
    )
    const done = t(', done', ', 완료', '、完了', {
      'zh-Hant': '，已完成',
      'zh-Hans': '，已完成',
      pt: ', concluída',
      es: ', completado',
    })
    return {
      id,
      current,
      text: current ? `● ${step}${now}` : `${index < at ? '✓' : '○'} ${step}`,
      spoken: place + (current ? currentStep : index < at ? done : ''),
    }
  })

  const rows = (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {steps.map(({ id, current, text, spoken }) => (
        <Text
          key={id}
          testID={`studio-stage-${id}`}
          accessibilityLabel={spoken}
          style={current ? styles.current : styles.step}
        >
          {text}
        </Text>
      ))}
      <Copy testID="studio-stage-next">{stage.next}</Copy>
      {stage.hidden && (
        <Copy muted testID="studio-stage-hidden">
          {hiddenNoticeText(locale)}
        </Copy>
      )}
    </>
  )
  return bare ? (
    <View testID="studio-work-progress" style={styles.bare}>
      {rows}
    </View>
  ) : (
    <Card testID="studio-work-progress">{rows}</Card>
  )
}

const styles = StyleSheet.create({
  bare: { gap: theme.space[12] },
  title: { ...appText.titleSm, color: web.text1 },
  current: { ...appText.body, color: web.text1 },
  step: { ...appText.label, color: web.text2 },
})
