import { router } from 'expo-router'
import { StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { SupportCase, SupportMessage } from '@/contract/support'
import { errorMessage } from '@/copy/errorMessage'
import { formatDate, noBreakHyphens } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { KBadge } from '@/design/kit/KBadge'
import { KCard } from '@/design/kit/KCard'
import { Notice } from '@/design/kit/Notice'
import { Button } from '@/design/pieces/Button'
import { DoneMark } from '@/design/pieces/DoneMark'
import { ErrorText } from '@/design/pieces/ErrorText'
import { Field } from '@/design/pieces/Field'
import { LoadState } from '@/design/pieces/LoadState'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { useToast } from '@/design/toast/useToast'
import { phrase } from '@/rules/phrase'
import {
  supportAuthorLabel,
  supportCategoryLabel,
  supportOrderLabel,
  supportStatusLabel,
} from '@/rules/support/supportLabels'
import { supportTexts } from '@/rules/support/supportTexts'
import type { SupportOrigin } from '@/rules/wallet/supportPrefill'
import { Heading, Paragraph } from './SupportPieces'
import { sendReply, type SupportReply } from './supportRequests'
import { useMarkSupportRepliesRead } from './useMarkSupportRepliesRead'

interface SupportThreadProps {
  id: string
  viewerId: string
  /** True right after the viewer sent a request that another page had prepared. */
  sent: boolean
  from: SupportOrigin | null
}

export function SupportThread({ id, viewerId, sent, from }: SupportThreadProps) {
  const { locale } = useVorda()
  const caseRequest = useRead<'supportCase'>(`/api/support/${encodeURIComponent(id)}`)
  const { data: supportCase } = caseRequest
  useMarkSupportRepliesRead(supportCase, viewerId)
  useOnRefocus(() => void caseRequest.reload())
  return (
    <>
      {sent && <SentCard from={from} />}
      <LoadState
        state={caseRequest}
        skeleton={supportCase ? null : <RowsSkeleton count={3} thumb={0} padded={false} />}
      />
      {supportCase && (
        <>
          <ThreadHead supportCase={supportCase} />
          {supportCase.status === 'NEEDS_HUMAN' && (
            <Notice>{message(locale, 'support.noticeHumanReview')}</Notice>
          )}
          {supportCase.messages.map(entry => (
            <Message key={entry.id} entry={entry} />
          ))}
          {supportCase.status === 'RESOLVED' && <Notice>{message(locale, 'support.noticeResolved')}</Notice>}
          <ReplyForm supportCase={supportCase} viewerId={viewerId} onSent={caseRequest.reload} />
        </>
      )}
    </>
  )
}

function goBackTo(from: SupportOrigin) {
  if (router.canGoBack()) router.back()
  else router.replace(from === 'watch' ? '/' : '/coins')
}

function SentCard({ from }: { from: SupportOrigin | null }) {
  const { locale } = useVorda()
  return (
    <KCard outline testID="support-sent" layout={styles.sent}>
      <View style={styles.sentHead}>
        <DoneMark />
        <View style={styles.words}>
          <Heading>{phrase(supportTexts.sent, locale)}</Heading>
          <Paragraph muted>{phrase(supportTexts.sentHint, locale)}</Paragraph>
        </View>
      </View>
      {from && (
        <Button variant="secondary" testID="support-sent-back" onPress={() => goBackTo(from)}>
          {phrase(supportTexts[from], locale)}
        </Button>
      )}
    </KCard>
  )
}

function ThreadHead({ supportCase }: { supportCase: SupportCase }) {
  const { locale } = useVorda()
  const { subject, category, orderId, status } = supportCase
  const order = orderId && ` · ${supportOrderLabel(locale)} ${orderId}`
  const isLargeText = useLargeText()
  return (
    <View style={styles.head}>
      <View style={[styles.title, isLargeText && styles.alone]}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.subject}>
          {noBreakHyphens(subject)}
        </Text>
        <Paragraph muted>{supportCategoryLabel(category, locale) + (order ?? '')}</Paragraph>
      </View>
      <KBadge>{supportStatusLabel(status, locale)}</KBadge>
    </View>
  )
}

const DATE_FORMAT = { month: 'short', day: 'numeric', hour: 'numeric', minute: '2-digit' } as const

function Message({ entry }: { entry: SupportMessage }) {
  const { locale } = useVorda()
  return (
    <View style={[styles.message, entry.author === 'CUSTOMER' && styles.own]}>
      <View style={styles.messageHead}>
        <Text style={styles.author}>{supportAuthorLabel(entry.author, locale)}</Text>
        <Text style={styles.time}>{formatDate(entry.createdAt, locale, DATE_FORMAT)}</Text>
      </View>
      <Text selectable style={styles.body}>
        {entry.body}
      </Text>
    </View>
  )
}

const replyForms = createFormStore<null, string, SupportReply>(() => '')

interface ReplyFormProps {
  supportCase: SupportCase
  viewerId: string
  onSent: () => Promise<void>
}

function ReplyForm({ supportCase, viewerId, onSent }: ReplyFormProps) {
  const { locale } = useVorda()
  const form = useSavedForm(replyForms, { name: supportCase.id, source: null })
  const { value: reply, sendOnce, busy, failure } = form
  const toast = useToast()
  // A resolved case has no reply form, unless the viewer has already typed a reply.
  if (supportCase.status === 'RESOLVED' && !form.unsaved) return null
  const send = () =>
    form.run(async () => {
      await sendReply({ sendOnce, message: reply, supportCase, viewerId })
      form.show(null) // empties the field
      toast(phrase(supportTexts.submitted, locale))
      void onSent()
    })
  return (
    <>
      <Field
        multiline
        testID="support-message"
        label={message(locale, 'support.reply')}
        autoCapitalize="sentences"
        maxLength={5000}
        editable={!busy}
        value={reply}
        onChangeText={text => form.change(() => text)}
      />
      {!!failure && <ErrorText>{errorMessage(failure, locale)}</ErrorText>}
      <Button testID="support-send" busy={busy} disabled={!reply.trim()} onPress={() => void send()}>
        {message(locale, 'support.sendReply')}
      </Button>
    </>
  )
}

const styles = StyleSheet.create({
  sent: { gap: theme.space[16] },
  sentHead: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  words: { flex: 1, gap: theme.space[2] },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    columnGap: theme.space[12],
    rowGap: theme.space[8],
  },
  /** Keeps room for the subject; a long status then moves below it. */
  title: { flexGrow: 1, flexBasis: 180, maxWidth: '100%', gap: theme.space[2] },
  alone: { flexBasis: '100%' },
  subject: { ...appText.headline, color: web.text1 },
  message: {
    gap: theme.space[6],
    padding: theme.space[16],
    borderRadius: appRadius.card,
    backgroundColor: web.surface1,
  },
  own: { backgroundColor: web.surface3 },
  messageHead: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: theme.space[12],
  },
  author: { ...appText.label, color: web.text1, fontWeight: '700' },
  time: { ...appText.label, color: web.text2 },
  body: { ...appText.body, color: web.text1 },
})
