import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { readPath } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { SupportCase } from '@/contract/support'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { PagePart } from '@/design/skeleton/PagePart'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { phrase } from '@/rules/phrase'
import { supportCategoryLabel, supportOrderLabel, supportStatusLabel } from '@/rules/support/supportLabels'
import { supportThreadPath } from '@/rules/support/supportReplies'
import { supportTexts } from '@/rules/support/supportTexts'
import { takeSupportPrefill, withOrderInSummary, type SupportPrefill } from '@/rules/wallet/supportPrefill'
import { SupportCaseForm, LIBRARY_PATH } from './SupportCaseForm'
import { AccountLinks, Head, Paragraph, Panel } from './SupportPieces'
import { SupportReplyNotices } from './SupportReplyNotices'
import { useSeenReplyIds } from './useSeenReplyIds'

/** Help articles, the viewer's support cases, and the form for a new one. */
export function HelpCenter({ viewerId }: { viewerId: string }) {
  const { locale } = useVorda()
  const inbox = useRead<'supportInbox'>('/api/support')
  const replies = useRead<'notifications'>(readPath.notifications(locale))
  // Contains the orders that the form for a new case offers.
  const library = useRead<'library'>(LIBRARY_PATH)
  const seenReplyIds = useSeenReplyIds(viewerId)
  const isSettled = useRequestsSettled(
    [inbox, replies, library, { loading: seenReplyIds === null }],
    viewerId,
  )
  // A support request that another page has prepared, with the order's number in its visible text.
  // `takeSupportPrefill` also deletes the stored request, so that the next visit starts with an empty form.
  const [newPrefill] = useState(() => withOrderInSummary(takeSupportPrefill(), supportOrderLabel(locale)))
  const text = (name: keyof typeof supportTexts) => phrase(supportTexts[name], locale)
  return (
    <>
      <Head eyebrow={text('customerSupport')} title={text('helpCenter')} lead={text('helpLead')} />
      <SkeletonWhen when={!isSettled}>
        <RowsSkeleton thumb={0} padded={false} />
      </SkeletonWhen>
      {isSettled && (
        <HelpCenterContent viewerId={viewerId} seenReplyIds={seenReplyIds} newPrefill={newPrefill} />
      )}
    </>
  )
}

interface HelpCenterContentProps {
  viewerId: string
  seenReplyIds: readonly string[] | null
  newPrefill: SupportPrefill | null
}

function HelpCenterContent({ viewerId, seenReplyIds, newPrefill }: HelpCenterContentProps) {
  const { locale } = useVorda()
  const inbox = useRead<'supportInbox'>('/api/support')
  const replies = useRead<'notifications'>(readPath.notifications(locale))
  // Replies that load late go to the end of the page, so that they don't move the rest.
  const showsRepliesLast = useLoadedAfterContent(viewerId, replies.loading)
  const text = (name: keyof typeof supportTexts) => phrase(supportTexts[name], locale)
  const { data } = inbox
  // The order and status of the cases may have changed while another page was open.
  useOnRefocus(() => void inbox.reload())
  return (
    <>
      {!showsRepliesLast && <SupportReplyNotices seenIds={seenReplyIds} />}
      <Notice
        standing
        title={<Text style={styles.rule}>{message(locale, 'support.noticeNoExecution')}</Text>}
      >
        <Paragraph muted>{message(locale, 'support.noticeSensitiveInfo')}</Paragraph>
      </Notice>
      <Panel kicker={text('privateCase')} title={text('contactSupport')}>
        <SupportCaseForm viewerId={viewerId} newPrefill={newPrefill} onSent={inbox.reload} />
      </Panel>
      <Panel kicker={text('guidance')} title={text('articles')}>
        <PagePart
          ready={data !== null || !inbox.loading}
          skeleton={
            <SkeletonWhen when>
              <RowsSkeleton count={3} thumb={0} padded={false} />
            </SkeletonWhen>
          }
          style={styles.articles}
        >
          {/* After a failed refetch, the earlier articles stay visible and no error is shown. */}
          {!data && <LoadState state={inbox} skeleton={null} />}
          {data?.articles.map(({ id, category, title, body }) => (
            <View key={id} style={styles.article}>
              <Text style={styles.small}>{supportCategoryLabel(category, locale)}</Text>
              <Text style={styles.strong}>{title}</Text>
              <Paragraph muted>{body}</Paragraph>
            </View>
          ))}
          {data?.articles.length === 0 && (
            <EmptyShowcase compact raised title={text('noArticles')}>
              {text('noArticlesHint')}
            </EmptyShowcase>
          )}
        </PagePart>
      </Panel>
      {/* After a failure, this panel is hidden, because the error above already has a retry button. */}
      {(data || inbox.loading) && (
        <Panel kicker={text('inbox')} title={text('conversations')}>
          {!data && <RowsSkeleton count={2} thumb={0} padded={false} />}
          {data && data.cases.length > 0 && (
            <View>
              {data.cases.map(supportCase => (
                <CaseRow key={supportCase.id} supportCase={supportCase} />
              ))}
            </View>
          )}
          {data?.cases.length === 0 && (
            <EmptyShowcase compact raised title={text('noCases')}>
              {text('noCasesHint')}
            </EmptyShowcase>
          )}
        </Panel>
      )}
      {showsRepliesLast && <SupportReplyNotices seenIds={seenReplyIds} />}
      <AccountLinks />
    </>
  )
}

function CaseRow({ supportCase }: { supportCase: SupportCase }) {
  const { locale } = useVorda()
  const lines = useLargeText() ? 2 : 1
  const updatedOn = formatDate(supportCase.updatedAt, locale, {
    year: 'numeric',
    month: 'short',
    day: 'numeric',
  })
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => goTo(supportThreadPath(supportCase.id))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.words}>
        <Text numberOfLines={lines} style={styles.strong}>
          {supportCase.subject}
        </Text>
        <Text numberOfLines={lines} style={styles.small}>
          {`${supportStatusLabel(supportCase.status, locale)} · ${updatedOn}`}
        </Text>
      </View>
      <Icon name="chevron" size={16} color={web.text2} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  /**
   * The notice's title. It is smaller than in other notices, because most viewers come for the form below.
   */
  rule: { ...appText.label, color: web.text1, fontWeight: '700' },
  articles: { gap: theme.space[16] },
  article: { gap: theme.space[4] },
  small: { ...appText.label, color: web.text3 },
  strong: { ...appText.titleSm, color: web.text1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    paddingVertical: theme.space[12],
    borderTopWidth: theme.borderWidth[1],
    borderTopColor: web.line,
  },
  pressed: { opacity: 0.6 },
  words: { flex: 1, gap: theme.space[2] },
})
