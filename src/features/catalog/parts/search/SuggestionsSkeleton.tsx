import { StyleSheet, View } from 'react-native'
import { appRadius, appSize, appSpace, appText } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { indexRange } from '@/design/skeleton/indexRange'
import { kit, theme } from '@/design/theme'

/** Placeholder for the suggested keywords and works, with the same height. */
export const SuggestionsSkeleton = () => (
  <View style={styles.page}>
    <View style={{ gap: appSpace.headToCards }}>
      <Bone w={140} h={HEADING} />
      <KeywordsSkeleton />
    </View>
    <View style={{ gap: theme.space[2] }}>
      <Bone w={160} h={HEADING} />
      {indexRange(8).map(index => (
        <View key={index} style={styles.row}>
          <Bone w={index % 2 ? '45%' : '60%'} h={16} />
        </View>
      ))}
    </View>
  </View>
)

export const KeywordsSkeleton = () => (
  <View style={styles.chips}>
    {CHIPS.map((width, index) => (
      <Bone key={index} w={width} h={appSize.chip} r={appRadius.media} />
    ))}
  </View>
)

const HEADING = appText.titleSm.lineHeight
const CHIPS = ['42%', '36%', '30%', '46%', '38%', '34%', '48%', '32%'] as const

const styles = StyleSheet.create({
  page: { gap: theme.space[28], paddingTop: theme.space[8] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: kit.chip.gap },
  row: { justifyContent: 'center', minHeight: appSize.target },
})
