import { StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { Title } from '@/design/pieces/Title'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { Screen } from '@/design/screen/Screen'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonGroup } from '@/design/skeleton/SkeletonGroup'
import { theme, web } from '@/design/theme'
import { NoticesNotLoaded } from '@/features/account/NoticesNotLoaded'
import { PostBody } from '@/features/channels/PostBody'
import { usePostCopy } from '@/features/channels/usePostCopy'
import { noticeHtmlFromText } from '@/rules/engagement/noticeText'

export function NoticeScreen({ id }: { id: string }) {
  const { locale } = useVorda()
  const copy = usePostCopy()
  const { data, error, status, reload } = useRead<'notice'>(
    `/api/notices/${encodeURIComponent(id)}?locale=${locale}`,
  )
  if (data) {
    return (
      <Screen testID="notice-screen" keepScrollPosition>
        <View style={styles.head}>
          <Title>{data.title}</Title>
          <Text style={styles.date}>
            {formatDate(data.publishedAt, locale, { year: 'numeric', month: 'long', day: 'numeric' })}
          </Text>
        </View>
        <SummaryDivider />
        <PostBody html={data.html ?? noticeHtmlFromText(data.body)} copy={copy} />
      </Screen>
    )
  }
  if (!error) {
    return (
      <Screen testID="notice-screen" keepScrollPosition>
        <SkeletonGroup label={message(locale, 'notice.tabNotices')}>
          <View style={styles.head}>
            <Bone w="80%" h={24} />
            <Bone w="30%" h={12} />
          </View>
        </SkeletonGroup>
      </Screen>
    )
  }
  const isMissing = status === 404 || status === 400
  return (
    <Screen testID="notice-screen">
      {isMissing ? (
        <EmptyShowcase compact art="comments" title={message(locale, 'notice.notFound')} />
      ) : (
        <NoticesNotLoaded retryTestID="notice-retry" reload={reload} />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[8] },
  date: { ...appText.label, color: web.text3 },
})
