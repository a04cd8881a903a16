import { StyleSheet, Text, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { kit, theme, web } from '@/design/theme'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { MINI_BAR } from './miniBarRect'

/** How the mini player looks, for a page that is turning into it. */
export const MiniBarFace = ({ target }: { target: MiniPlayerTarget }) => (
  <View style={styles.bar}>
    <Artwork uri={target.artwork} style={styles.picture} />
    <View style={styles.words}>
      <Text numberOfLines={1} style={styles.title}>
        {target.title}
      </Text>
      <Text numberOfLines={1} style={styles.work}>
        {target.workTitle}
      </Text>
    </View>
    <View style={styles.control}>
      <Icon name="playerPlay" color={web.text1} filled />
    </View>
    <View style={styles.control}>
      <Icon name="close" color={web.text1} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[4],
    padding: MINI_BAR.padding,
    paddingRight: theme.space[4],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  picture: { ...MINI_BAR.picture, borderRadius: appRadius.media },
  words: { flex: 1, gap: MINI_BAR.gap, marginLeft: theme.space[8] },
  title: { ...MINI_BAR.title, color: web.text1 },
  work: { ...MINI_BAR.work, color: web.text2 },
  control: { width: kit.ibtn, height: kit.ibtn, alignItems: 'center', justifyContent: 'center' },
})
