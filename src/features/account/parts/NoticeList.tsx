import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { linkProps } from '@/design/navigation/linkProps'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonGroup } from '@/design/skeleton/SkeletonGroup'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { NoticesNotLoaded } from '../NoticesNotLoaded'

const LONG_DATE = { year: 'numeric', month: 'long', day: 'numeric' } as const
const SKELETON_ROWS = ['first', 'second', 'third']

/** The service's announcements to all viewers. */
export function NoticeList() {
  const titleLines = useTitleLines(1)
  const { locale } = useVorda()
  const { data, error, reload } = useRead<'notices'>(`/api/notices?locale=${locale}`)
  if (data) {
    if (data.items.length === 0) {
      return (
        <EmptyShowcase compact art="comments" title={message(locale, 'notice.emptyTitle')}>
          {message(locale, 'notice.emptyBody')}
        </EmptyShowcase>
      )
    }
    return (
      <View testID="notice-list">
        {data.items.map(({ id, title, publishedAt }) => (
          <Pressable
            key={id}
            testID={`notice-row-${id}`}
            {...linkProps(`/notices/${id}`)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <View style={styles.words}>
              <Text numberOfLines={titleLines} style={styles.title}>
                {title}
              </Text>
              <Text style={styles.date}>{formatDate(publishedAt, locale, LONG_DATE)}</Text>
            </View>
            <Icon name="chevron" size={18} color={web.text3} />
          </Pressable>
        ))}
      </View>
    )
  }
  if (error) return <NoticesNotLoaded retryTestID="notice-list-retry" reload={reload} />
  return (
    <SkeletonGroup testID="notice-list-loading" label={message(locale, 'notice.tabNotices')}>
      {SKELETON_ROWS.map(row => (
        <View key={row} style={styles.waiting}>
          <Bone w="70%" h={16} />
          <Bone w="24%" h={12} />
        </View>
      ))}
    </SkeletonGroup>
  )
}

const line = { borderBottomWidth: appLine.width, borderBottomColor: appLine.color } as const

const styles = StyleSheet.create({
  row: {
    ...line,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.target,
    gap: theme.space[12],
    paddingVertical: theme.space[14],
  },
  pressed: { opacity: 0.6 },
  words: { flex: 1, gap: theme.space[4] },
  title: { ...appText.body, color: web.text1 },
  date: { ...appText.label, color: web.text2 },
  waiting: { ...line, gap: theme.space[10], paddingVertical: theme.space[16] },
})
