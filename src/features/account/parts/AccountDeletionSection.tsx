import { useNavigation } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { sessionRequestScope } from '@/client/api'
import { isUnanswered } from '@/client/http/ClientError'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { errorMessage } from '@/copy/errorMessage'
import { metaLine, noBreakHyphens } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { confirmLeaveAllForms } from '@/design/forms/useLeaveGuard'
import { KButton } from '@/design/kit/KButton'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { KField } from '@/design/kit/KField'
import { KInput } from '@/design/kit/KInput'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { useNow } from '@/design/useNow'
import {
  DELETION_GRACE_MS,
  isDeletionConfirmed,
  deletionDateLabel,
  deletionDaysLeft,
} from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { cancelScheduledDeletion, markDeletionCancelled, useScheduledDeletion } from '../deletion'
import { requestAccountDeletion, useDeletionRequest } from './deletionRequest'

/** The form that requests the account's deletion or, once that is scheduled, the card that cancels it. */
export function AccountDeletionSection({ viewer }: { viewer: Viewer }) {
  const { scheduledFor } = useScheduledDeletion()
  const [isKept, setIsKept] = useState(false)
  if (isKept) return <KeptCard />
  if (scheduledFor !== null) {
    return <PendingCard viewer={viewer} scheduledFor={scheduledFor} onKept={() => setIsKept(true)} />
  }
  return <RequestCard viewer={viewer} />
}

export const CardTitle = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {children}
  </Text>
)

const ScrolledError = ({ children }: { children: string | null }) =>
  children && (
    <ScrollIntoView>
      <ErrorText>{children}</ErrorText>
    </ScrollIntoView>
  )

function KeptCard() {
  const { locale } = useVorda()
  return (
    <Card>
      <CardTitle>{phrase(DELETION_TEXTS.cancelledTitle, locale)}</CardTitle>
      <Copy spoken>{phrase(DELETION_TEXTS.cancelled, locale)}</Copy>
    </Card>
  )
}

function RequestCard({ viewer }: { viewer: Viewer }) {
  const { locale } = useVorda()
  const navigation = useNavigation()
  const toast = useToast()
  const { busy: sending, error, run } = useAction()
  // Also true while a request from an earlier visit to this page is running.
  const busy = useDeletionRequest()?.stage === 'asked' || sending
  const [acknowledged, setAcknowledged] = useState(false)
  const [typedText, setTypedText] = useState('')
  const now = useNow()
  const keepLabel = message(locale, 'accountDeletion.keepAccount')
  const confirmation = phrase(DELETION_TEXTS.typeToConfirm, locale)
  const title = message(locale, 'accountDeletion.deleteAccount')
  const deleteAccount = () =>
    run(async () => {
      if (!(await confirmLeaveAllForms(locale))) return
      await requestAccountDeletion(viewer.id).catch((failure: unknown) => {
        // True when no toast is needed. Before the session ends, this card shows the error if its page is in
        // front. After that, `DeletionOutcomeHandler` reports a request whose response was lost.
        const isReported = sessionRequestScope.isOver(viewer.id)
          ? isUnanswered(failure)
          : navigation.isFocused()
        if (!isReported)
          toast({ message: `${title} · ${errorMessage(failure, locale)}`, outlivesSession: true })
        throw failure
      })
    })
  return (
    <Card>
      <CardTitle>{title}</CardTitle>
      <Copy muted>{viewer.email}</Copy>
      <View style={styles.steps}>
        <Step number={1} head={phrase(DELETION_TEXTS.now, locale)}>
          {phrase(DELETION_TEXTS.signsOut, locale)}
        </Step>
        <Step number={2} head={phrase(DELETION_TEXTS.graceDays, locale)}>
          {phrase(DELETION_TEXTS.canCancel, locale, { keep: keepLabel })}
        </Step>
        <Step number={3} prominent head={deletionDateLabel(now + DELETION_GRACE_MS, locale)}>
          {phrase(DELETION_TEXTS.deletedThen, locale)}
        </Step>
      </View>
      <KCheckbox
        testID="account-deletion-ack"
        label={noBreakHyphens(message(locale, 'accountDeletion.acknowledge'))}
        checked={acknowledged}
        disabled={busy}
        onPress={() => setAcknowledged(!acknowledged)}
      />
      <KField label={confirmation}>
        <KInput
          testID="account-deletion-confirm"
          accessibilityLabel={confirmation}
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          value={typedText}
          onChangeText={setTypedText}
          disabled={busy}
        />
      </KField>
      <KButton
        size="l"
        variant="danger"
        testID="account-deletion-grace"
        loading={busy}
        disabled={!isDeletionConfirmed(acknowledged, typedText)}
        onPress={() => void deleteAccount()}
      >
        {title}
      </KButton>
      <ScrolledError>{error}</ScrolledError>
    </Card>
  )
}

interface StepProps {
  number: number
  head: string
  prominent?: boolean
  children: string
}

const Step = ({ number, head, prominent = false, children }: StepProps) => (
  <View style={styles.step}>
    <View style={styles.number}>
      <Text style={styles.digit}>{number}</Text>
    </View>
    <View style={styles.words}>
      <Text style={[styles.head, prominent && styles.prominent]}>{head}</Text>
      <Copy muted>{children}</Copy>
    </View>
  </View>
)

interface PendingCardProps {
  viewer: Viewer
  scheduledFor: string
  onKept: () => void
}

function PendingCard({ viewer, scheduledFor, onKept }: PendingCardProps) {
  const { locale, refresh } = useVorda()
  const ask = useAsk()
  const { busy, error, run } = useAction()
  const keepLabel = message(locale, 'accountDeletion.keepAccount')
  const date = deletionDateLabel(scheduledFor, locale)
  const daysLeft = deletionDaysLeft(scheduledFor, new Date(useNow()))
  const cancelDeletion = () =>
    run(async () => {
      await cancelScheduledDeletion(ask)
      // Until the session has reloaded, `viewer` still has the deletion date.
      markDeletionCancelled(viewer)
      onKept()
      await refresh()
    })
  return (
    <Card>
      <CardTitle>{message(locale, 'accountDeletion.scheduled')}</CardTitle>
      <Copy muted>{viewer.email}</Copy>
      <DeletionDate
        date={metaLine([
          date,
          daysLeft !== null && message(locale, 'accountDeletion.daysLeft', { count: daysLeft }),
        ])}
      />
      <Copy>{phrase(DELETION_TEXTS.keepExplained, locale, { keep: keepLabel, date })}</Copy>
      <KButton
        size="l"
        variant="primary"
        testID="account-deletion-cancel"
        loading={busy}
        onPress={() => void cancelDeletion()}
      >
        {keepLabel}
      </KButton>
      <ScrolledError>{error}</ScrolledError>
    </Card>
  )
}

export function DeletionDate({ date }: { date: string }) {
  const { locale } = useVorda()
  return (
    <View style={styles.state}>
      <KBadge tone="fail" layout={styles.level}>
        {message(locale, 'accountDeletion.scheduled')}
      </KBadge>
      <Text style={styles.head}>{date}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { ...appText.title, color: web.text1 },
  steps: { gap: theme.space[16] },
  step: { flexDirection: 'row', gap: theme.space[12] },
  number: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface2,
  },
  digit: { ...appText.labelMedium, color: web.text1 },
  words: { flex: 1, gap: theme.space[2] },
  head: { ...appText.titleSm, color: web.text1 },
  prominent: { ...appText.title, color: web.brandText },
  /** Centres the badge beside the date. */
  level: { alignSelf: 'center' },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[10] },
})
