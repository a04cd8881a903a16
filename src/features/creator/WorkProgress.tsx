import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import {
  hiddenNoticeText,
  workStage,
  workStageLabel,
  workStages,
  type StagedWork,
} from '@/rules/studio/workStage'
import { StudioCard } from './StudioCard'
import { StudioCopy } from './StudioCopy'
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
    const now = t(` · Now: ${stage.state}`, ` · 현재: ${stage.state}`, ` · 現在：${stage.state}`, {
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
      mark: current ? 'now' : index < at ? 'done' : 'ahead',
      text: current ? step + now : step,
      spoken: place + (current ? currentStep : index < at ? done : ''),
    } as const
  })

  const rows = (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {steps.map(({ id, mark, text, spoken }) => (
        <View
          key={id}
          testID={`studio-stage-${id}`}
          accessible
          accessibilityLabel={spoken}
          style={styles.line}
        >
          <Mark mark={mark} />
          <Text style={[styles.text, mark === 'now' ? styles.current : styles.step]}>{text}</Text>
        </View>
      ))}
      <StudioCopy testID="studio-stage-next">{stage.next}</StudioCopy>
      {stage.hidden && (
        <StudioCopy muted testID="studio-stage-hidden">
          {hiddenNoticeText(locale)}
        </StudioCopy>
      )}
    </>
  )
  return bare ? (
    <View testID="studio-work-progress" style={styles.bare}>
      {rows}
    </View>
  ) : (
    <StudioCard testID="studio-work-progress">{rows}</StudioCard>
  )
}

/** Drawn, since phones have different letters for a ring and a dot. It stands beside the first line. */
function Mark({ mark }: { mark: 'now' | 'done' | 'ahead' }) {
  const { fontScale } = useWindowDimensions()
  const { lineHeight } = mark === 'now' ? appText.body : appText.label
  return (
    <View style={[styles.mark, { height: lineHeight * fontScale }]}>
      {mark === 'done' ? (
        <Icon name="check" size={MARK} color={web.text2} />
      ) : (
        <View style={[styles.dot, mark === 'now' && styles.filled]} />
      )}
    </View>
  )
}

const MARK = 14

const styles = StyleSheet.create({
  bare: { gap: theme.space[12] },
  title: { ...appText.titleSm, color: web.text1 },
  line: { flexDirection: 'row', gap: theme.space[8] },
  mark: { width: MARK, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1.5, borderColor: web.text2 },
  filled: { borderColor: web.text1, backgroundColor: web.text1 },
  text: { flex: 1 },
  current: { ...appText.body, color: web.text1 },
  step: { ...appText.label, color: web.text2 },
})
