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
  type WorkStageFields,
} from '@/rules/studio/workStage'
import { WORK_PROGRESS_WORDS } from './parts/workProgressWords'
import { StudioCard } from './StudioCard'
import { StudioText } from './StudioText'
import { studioStyles, studioColor } from './studioStyles'
import { useStudioText } from './useStudioText'

interface WorkProgressProps {
  work: WorkStageFields
  /** Leaves out the card, for use inside another card. */
  bare?: boolean
}

/** Shows how far a work is on its way to publication, and what the next step is. */
export function WorkProgress({ work, bare = false }: WorkProgressProps) {
  const say = useStudioText(WORK_PROGRESS_WORDS)
  const { locale } = useVorda()
  // The second argument is null, because the state of the release rights isn't known here.
  const stage = workStage(work, null, locale)
  const currentIndex = workStages.findIndex(({ id }) => id === stage.id)

  const steps = workStages.map(({ id }, index) => {
    const label = workStageLabel(id, locale)
    const number = index + 1
    const text = say('step', { k: number, label })
    const spoken = say('place', { k: number, n: workStages.length, label })
    if (index < currentIndex) return { id, mark: 'done', text, spoken: spoken + say('done') } as const
    if (index > currentIndex) return { id, mark: 'ahead', text, spoken } as const
    const { state } = stage
    return {
      id,
      mark: 'now',
      text: text + say('now', { state }),
      spoken: spoken + say('currentStep', { state }),
    } as const
  })

  const rows = (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {say('title')}
      </Text>
      {steps.map(({ id, mark, text, spoken }) => (
        <View
          key={id}
          testID={`studio-stage-${id}`}
          accessible
          accessibilityLabel={spoken}
          style={styles.line}
        >
          <StageMark mark={mark} />
          <Text style={[styles.text, mark === 'now' ? studioStyles.text : studioStyles.muted]}>{text}</Text>
        </View>
      ))}
      <StudioText testID="studio-stage-next">{stage.next}</StudioText>
      {stage.hidden && (
        <StudioText muted testID="studio-stage-hidden">
          {hiddenNoticeText(locale)}
        </StudioText>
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

/**
 * The icon beside a step of the publication. Drawn as a shape, because circle characters look different in
 * each font.
 */
function StageMark({ mark }: { mark: 'now' | 'done' | 'ahead' }) {
  const { fontScale } = useWindowDimensions()
  const { lineHeight } = mark === 'now' ? studioStyles.text : studioStyles.muted
  return (
    <View style={[styles.mark, { height: lineHeight * fontScale }]}>
      {mark === 'done' ? (
        <Icon name="check" size={MARK_SIZE} color={studioColor.positive} />
      ) : (
        <View style={[styles.dot, mark === 'now' && styles.filled]} />
      )}
    </View>
  )
}

const MARK_SIZE = 14

const styles = StyleSheet.create({
  bare: { gap: theme.space[12] },
  title: { ...appText.titleSm, color: web.text1 },
  line: { flexDirection: 'row', gap: theme.space[8] },
  mark: { width: MARK_SIZE, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1.5, borderColor: web.text2 },
  filled: { borderColor: web.text1, backgroundColor: web.text1 },
  text: { flex: 1 },
})
