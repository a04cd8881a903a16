import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native'
import { appSize, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { HeaderBackButton } from './HeaderBackButton'

interface TitleHeaderProps {
  title: string
  backLabel: string
  onBack: () => void
  /** Size of the back arrow. */
  arrow?: number
  layout?: StyleProp<ViewStyle>
}

export const TitleHeader = ({ title, backLabel, onBack, arrow, layout }: TitleHeaderProps) => (
  <View style={[styles.header, layout]}>
    <HeaderBackButton label={backLabel} size={arrow} onPress={onBack} />
    <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
      {title}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.header,
    paddingTop: theme.space[4],
    paddingHorizontal: web.gutter,
  },
  title: { ...appText.headline, flex: 1, color: web.text1 },
})
