import { useEffect, useRef, useState } from 'react'
import { Keyboard, StyleSheet, Text, View, type TextInput } from 'react-native'
import { router } from 'expo-router'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { SupportCategory } from '@/contract/envelope'
import type { SupportCase } from '@/contract/support'
import { errorMessage } from '@/copy/errorMessage'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { KField } from '@/design/kit/KField'
import { KInput } from '@/design/kit/KInput'
import { KSelect } from '@/design/kit/KSelect'
import { KTextarea } from '@/design/kit/KTextarea'
import { Button } from '@/design/pieces/Button'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useFieldReveal } from '@/design/screen/useFieldReveal'
import { PagePart } from '@/design/skeleton/PagePart'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { href } from '@/platform/links'
import { screenReader } from '@/platform/screenReader'
import { useTapGuard } from '@/platform/tapGuard'
import { phrase } from '@/rules/phrase'
import {
  SENSITIVE_SUPPORT_CATEGORIES,
  SUPPORT_CATEGORIES,
  supportCategoryLabel,
} from '@/rules/support/supportLabels'
import { supportThreadPath } from '@/rules/support/supportReplies'
import { supportTexts } from '@/rules/support/supportTexts'
import { supportMessage, supportMissing, type SupportPrefill } from '@/rules/wallet/supportPrefill'
import { Paragraph } from './SupportPieces'
import { createSupportCaseOnce, type SupportCaseText } from './supportRequests'

const MISSING_FIELD_KEYS = {
  category: 'support.categoryRequired',
  subject: 'support.subjectRequired',
  message: 'support.messageRequired',
} as const
type RequiredField = keyof typeof MISSING_FIELD_KEYS

/**
 * What the support case is about. The form saves the topic together with the unsent text, but a selected
 * topic alone doesn't count as unsaved input.
 */
interface Topic {
  prefill: SupportPrefill | null
  category: SupportCategory | ''
  orderId: string
}

const topicOf = (prefill: SupportPrefill | null): Topic => ({
  prefill,
  category: prefill?.category ?? '',
  orderId: '',
})

const forms = createFormStore<Topic | null, SupportCaseText, SupportCase>(topic => ({
  subject: topic?.prefill?.subject ?? '',
  message: '',
}))

interface SupportCaseFormProps {
  viewerId: string
  /** Topic and text that another page, such as a receipt, has prepared for a support request. */
  newPrefill: SupportPrefill | null
  onSent: () => Promise<void>
}

/** Shows an error at a required field that is empty, and moves the focus there. */
function useMissingField() {
  const { locale } = useVorda()
  const [missingField, setMissingField] = useState<RequiredField | null>(null)
  const reveal = useFieldReveal()
  const categoryField = useRef<View>(null)
  const subjectField = useRef<TextInput>(null)
  const messageField = useRef<TextInput>(null)

  const errorOf = (field: RequiredField) =>
    missingField === field ? message(locale, MISSING_FIELD_KEYS[field]) : undefined
  const clearError = (field: RequiredField) => {
    if (missingField === field) setMissingField(null)
  }

  function focusMissingField(field: RequiredField) {
    // A screen reader announces a new error by itself. An error that is already shown has to be announced
    // here.
    if (missingField === field) screenReader.announce(message(locale, MISSING_FIELD_KEYS[field]))
    setMissingField(field)
    if (field === 'subject') return subjectField.current?.focus()
    if (field === 'message') return messageField.current?.focus()
    Keyboard.dismiss()
    reveal(categoryField.current)
    screenReader.focus(categoryField.current)
  }
  return { categoryField, subjectField, messageField, focusMissingField, errorOf, clearError }
}

export function SupportCaseForm({ viewerId, newPrefill, onSent }: SupportCaseFormProps) {
  const { locale } = useVorda()
  const form = useSavedForm(forms, {
    name: 'support',
    source: newPrefill && topicOf(newPrefill),
    isNew: true,
  })
  const { follow } = form
  // A request that another page has prepared replaces the topic, but keeps text that was already typed.
  useEffect(() => {
    if (newPrefill) follow(topicOf(newPrefill))
  }, [newPrefill, follow])
  // The form's `source`, not its `value`, so that a selection alone doesn't count as unsaved input.
  const topic = form.source ?? topicOf(null)
  const { prefill, category, orderId } = topic
  const { subject, message: typedMessage } = form.value
  const { busy, failure } = form
  // Ignores a second tap right after sending, which would report the emptied fields as missing.
  useTapGuard(busy)
  const { categoryField, subjectField, messageField, focusMissingField, errorOf, clearError } =
    useMissingField()
  const toast = useToast()

  function send() {
    if (busy) return
    const firstMissing = supportMissing({
      category,
      subject,
      message: typedMessage,
      prefilled: prefill !== null,
    })
    if (firstMissing) return focusMissingField(firstMissing)
    if (!category) return // `supportMissing` has checked this, but TypeScript doesn't know
    const selection = { category, ...(orderId && { orderId }) }
    const text = { subject, message: supportMessage(prefill, typedMessage) }
    const showSentToast = () => toast(phrase(supportTexts.submitted, locale))
    void form.run(
      async () => {
        const { id } = await createSupportCaseOnce({ sendOnce: form.sendOnce, text, selection, viewerId })
        form.show(null) // empties the form
        if (prefill) return href(`${supportThreadPath(id)}?sent=1&from=${prefill.from}`)
        showSentToast()
        void onSent()
        return null
      },
      threadHref => threadHref && router.replace(threadHref),
      // If the viewer has left the page, a toast is shown and the case is not opened.
      threadHref => threadHref && showSentToast(),
    )
  }

  // Orders that load late are shown below the other fields, so that these don't move.
  const showsOrderLast = useLoadedAfterContent(viewerId, useRead<'library'>(LIBRARY_PATH).loading)
  const orderSelect = (
    <OrderSelect value={orderId} onChange={newOrderId => follow({ ...topic, orderId: newOrderId })} />
  )

  return (
    <>
      <KSelect
        testID="support-category"
        fieldRef={categoryField}
        label={message(locale, 'support.categoryLabel')}
        placeholder={message(locale, 'support.categoryPlaceholder')}
        value={category}
        options={SUPPORT_CATEGORIES.map(value => ({ value, label: supportCategoryLabel(value, locale) }))}
        error={errorOf('category')}
        onChange={newCategory => {
          follow({ ...topic, category: SUPPORT_CATEGORIES.find(value => value === newCategory) ?? '' })
          clearError('category')
        }}
      />
      {category !== '' && SENSITIVE_SUPPORT_CATEGORIES.has(category) && (
        <Paragraph muted>{message(locale, 'support.sensitiveNotice')}</Paragraph>
      )}
      {!showsOrderLast && orderSelect}
      <KField label={message(locale, 'support.subjectLabel')} error={errorOf('subject')}>
        <KInput
          ref={subjectField}
          testID="support-subject"
          accessibilityLabel={message(locale, 'support.subjectLabel')}
          maxLength={200}
          editable={!busy}
          value={subject}
          onChangeText={text => {
            form.change(previous => ({ ...previous, subject: text }))
            clearError('subject')
          }}
        />
      </KField>
      <KField
        label={message(locale, prefill ? 'support.messageExtraLabel' : 'support.messageLabel')}
        help={message(locale, 'support.messageHelp')}
        error={errorOf('message')}
      >
        <KTextarea
          ref={messageField}
          testID="support-message"
          accessibilityLabel={message(locale, prefill ? 'support.messageExtraLabel' : 'support.messageLabel')}
          placeholder={prefill ? message(locale, 'support.messageExtraExample') : undefined}
          maxLength={5000}
          editable={!busy}
          value={typedMessage}
          onChangeText={text => {
            form.change(previous => ({ ...previous, message: text }))
            clearError('message')
          }}
        />
      </KField>
      {showsOrderLast && orderSelect}
      {prefill && (
        <View testID="support-summary" style={styles.summary}>
          <Text style={styles.summaryTitle}>{phrase(supportTexts.summary, locale)}</Text>
          {prefill.summary.map((line, index) => (
            <Paragraph key={`${index} ${line}`} muted>{`· ${line}`}</Paragraph>
          ))}
        </View>
      )}
      <Paragraph muted>{phrase(supportTexts.attached, locale)}</Paragraph>
      {!!failure && <ErrorText>{errorMessage(failure, locale)}</ErrorText>}
      <Button testID="support-send" busy={busy} onPress={send}>
        {message(locale, prefill ? 'support.sendAsIs' : 'support.createCase')}
      </Button>
    </>
  )
}

/** Path of the viewer's library, which includes the orders. */
export const LIBRARY_PATH = '/api/me/library'

interface OrderSelectProps {
  value: string
  onChange: (orderId: string) => void
}

function OrderSelect({ value, onChange }: OrderSelectProps) {
  const { locale } = useVorda()
  const { data, loading, error } = useRead<'library'>(LIBRARY_PATH)
  function renderOrders() {
    if (!data?.orders.length)
      return error && <Paragraph muted>{message(locale, 'support.ordersLoadFailed')}</Paragraph>
    const noOrder = { value: '', label: message(locale, 'support.noOrder') }
    const orders = data.orders.map(({ id, workTitle, offerTitle, createdAt }) => ({
      value: id,
      label: workTitle,
      detail: `${offerTitle} · ${formatDate(createdAt, locale)}`,
    }))
    return (
      <KSelect
        testID="support-order"
        label={message(locale, 'support.relatedOrder')}
        help={message(locale, 'support.ordersHelp')}
        value={value}
        options={[noOrder, ...orders]}
        onChange={onChange}
      />
    )
  }
  return (
    <PagePart
      ready={!loading || data !== null}
      skeleton={<Paragraph muted>{message(locale, 'support.loadingOrders')}</Paragraph>}
    >
      {renderOrders()}
    </PagePart>
  )
}

const styles = StyleSheet.create({
  summary: {
    gap: theme.space[4],
    padding: theme.space[16],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  summaryTitle: { color: web.text1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
})
