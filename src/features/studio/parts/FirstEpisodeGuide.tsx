import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { theme } from '@/design/theme'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioSection } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { useStudioText } from '@/features/creator/useStudioText'
import { FIRST_EPISODE_STEPS, firstEpisodeStepLabel, type FirstEpisodeStep } from '@/rules/studio/editorTabs'
import { EDITOR_WORDS } from './editorWords'

interface FirstEpisodeGuideProps {
  done: Readonly<Record<FirstEpisodeStep, boolean>>
  onOpen: (step: FirstEpisodeStep) => void
}

/** Lists the steps to a first episode, each with a button that opens its tab. */
export function FirstEpisodeGuide({ done, onOpen }: FirstEpisodeGuideProps) {
  const { locale } = useVorda()
  const say = useStudioText(EDITOR_WORDS)
  const allDone = FIRST_EPISODE_STEPS.every(step => done[step])
  return (
    <StudioSection title={say(allDone ? 'guideDone' : 'guide')}>
      {FIRST_EPISODE_STEPS.map((step, index) => (
        <View key={step} style={styles.step}>
          <View style={styles.label}>
            <StudioText muted={!done[step]}>
              {`${done[step] ? '✓' : `${index + 1}.`} ${firstEpisodeStepLabel(step, locale)}`}
            </StudioText>
          </View>
          <StudioButton compact testID={`guide-open-${step}`} onPress={() => onOpen(step)}>
            {say('open')}
          </StudioButton>
        </View>
      ))}
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  label: { flex: 1 },
})
