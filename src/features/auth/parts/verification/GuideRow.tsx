import { StyleSheet, Text, View } from 'react-native'
import { appLine, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'

interface GuideRowProps {
  phone?: boolean
  divided?: boolean
  title: string
  detail: string
}

/** A note that the viewer reads before the identity check. */
export const GuideRow = ({ phone = false, divided = false, title, detail }: GuideRowProps) => (
  <View style={[styles.row, divided && styles.divided]}>
    <Icon name={phone ? 'phone' : 'check-circle'} size={24} color={web.text1} />
    <View style={styles.words}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.detail}>{detail}</Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space[16], paddingVertical: theme.space[16] },
  divided: { borderBottomWidth: appLine.width, borderBottomColor: appLine.color },
  words: { flex: 1, gap: theme.space[2] },
  title: { ...appText.titleSm, color: web.text1 },
  detail: { ...appText.label, color: web.text3 },
})
