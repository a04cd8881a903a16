import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { appText, appType } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { theme, web } from '@/design/theme'
import { ChannelMark } from '@/features/catalog/ChannelMark'

interface ChannelLinkProps {
  creator: Pick<WorkDetail['creator'], 'slug' | 'name' | 'imageUrl'>
  size: 36 | 40
  /** Text below the name. */
  line?: string | null
}

export const ChannelLink = ({ creator: { slug, name, imageUrl }, size, line }: ChannelLinkProps) => (
  <Pressable
    accessibilityLabel={name}
    {...linkProps(`/creator/${slug}`)}
    style={({ pressed }) => [styles.link, pressed && styles.pressed]}
  >
    <ChannelMark name={name} imageUrl={imageUrl} size={size} />
    <View style={styles.words}>
      <Text numberOfLines={line ? 1 : 2} style={styles.name}>
        {name}
      </Text>
      {line ? (
        <Text numberOfLines={1} style={styles.line}>
          {line}
        </Text>
      ) : null}
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  /**
   * Buttons beside the channel's name wrap to the next line if they leave the name less room than
   * `flexBasis`.
   */
  link: {
    flexGrow: 1,
    flexBasis: 120,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[10],
  },
  words: { flex: 1 },
  name: { ...appText.labelMedium, fontWeight: '700', color: web.text1 },
  line: { ...appType.caption, color: web.text3 },
  pressed: { opacity: 0.6 },
})
