import { router } from 'expo-router'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { Playback, WorkDetail } from '@/contract/works'
import { appText, appType } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { Bone } from '@/design/skeleton/Bone'
import { theme, web } from '@/design/theme'
import { href } from '@/platform/links'

interface WatchInfoProps {
  playback: Pick<Playback, 'workSlug' | 'title'>
  detail: WorkDetail | null
}

/** What is playing, and the way to the work it belongs to. */
export const WatchInfo = ({ playback: { workSlug, title }, detail }: WatchInfoProps) => (
  <View style={styles.panel}>
    {detail ? (
      <Pressable
        accessibilityRole="link"
        hitSlop={WORK_REACH}
        onPress={() => router.push(href(`/work/${encodeURIComponent(workSlug)}`))}
        style={({ pressed }) => [styles.work, pressed && styles.pressed]}
      >
        <Text numberOfLines={1} style={styles.workTitle}>
          {detail.work.title}
        </Text>
        <Icon name="chevron" size={16} color={web.text2} />
      </Pressable>
    ) : (
      <Bone w="45%" h={14} />
    )}
    {title ? (
      <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    ) : null}
  </View>
)

const WORK_REACH = { top: 12, bottom: 12, left: 8, right: 8 }

const styles = StyleSheet.create({
  panel: { gap: theme.space[4], paddingHorizontal: web.gutter },
  work: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: theme.space[2],
  },
  workTitle: { ...appText.label, flexShrink: 1, color: web.text2 },
  title: { ...appType.watchTitle, color: web.text1 },
  pressed: { opacity: 0.6 },
})
