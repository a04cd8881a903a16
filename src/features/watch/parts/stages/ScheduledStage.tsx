import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { scheduledEpisodeCopy } from '@/rules/watch/scheduledEpisodeCopy'

interface ScheduledStageProps {
  /** True while the release date is loading. The line for the date is then empty. */
  loading: boolean
  releaseAt: string | null | undefined
}

export function ScheduledStage({ loading, releaseAt }: ScheduledStageProps) {
  const { locale } = useVorda()
  const { title, date } = scheduledEpisodeCopy(locale, releaseAt)
  // A no-break space keeps the height of the line.
  const shownDate = loading ? '\u00a0' : date
  return (
    <View testID="scheduled-stage" style={styles.stage}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.date}>{shownDate}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: {
    width: '100%',
    alignItems: 'center',
    gap: theme.space[8],
    paddingHorizontal: web.gutter,
    paddingVertical: theme.space[32],
    backgroundColor: web.surface1,
  },
  title: { ...appText.title, color: web.text1, textAlign: 'center' },
  date: { ...appText.body, color: web.text2, textAlign: 'center' },
})
