import { askAs } from '@/client/ask'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import type { SupportInput } from '@/contract/consumerInputs'
import type { SupportCase, SupportMessage } from '@/contract/support'
import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { device } from '@/platform/device'
import { updates } from '@/platform/updates'
import { runtimeTimeZone } from '@/rules/support/runtimeTimeZone'
import { supportDiagnostics } from '@/rules/support/supportDiagnostics'
import { supportTimeZone } from '@/rules/support/supportTimeZone'
import { tryOr } from '@/rules/tryOr'

const timeZone = (): string | null => tryOr(device.timeZone, null) ?? runtimeTimeZone()

const diagnostics = () =>
  supportDiagnostics({
    platform: device.platform,
    appVersion: device.appVersion,
    buildVersion: device.buildVersion,
    runtimeVersion: updates.runtimeVersion,
    updateId: updates.updateId,
    isEmbeddedLaunch: updates.embedded,
    modelName: device.model,
    osVersion: device.osVersion,
    platformRelease: device.osRelease,
  })

export type SupportCaseText = Pick<SupportInput, 'subject' | 'message'>

interface NewCase {
  sendOnce: IdempotentSend<SupportCaseText, SupportCase>
  text: SupportCaseText
  /** What the viewer has selected in the form. */
  selection: Pick<SupportInput, 'category' | 'orderId'>
  viewerId: string
}

/**
 * Creates a support case. If the response was lost, looks for the case in the inbox before sending it again,
 * to avoid a duplicate.
 */
export function createSupportCaseOnce({ sendOnce, text, selection, viewerId }: NewCase) {
  const ask = askAs(viewerId)
  return sendOnce({
    content: text,
    send: () =>
      ask<'createSupportCase'>('/api/support', {
        body: { ...text, ...selection, ...supportTimeZone(timeZone()), ...diagnostics() },
        ifLost: 'fail',
      }),
    async list() {
      try {
        const inbox = await ask<'supportInbox'>('/api/support')
        replaceCachedData<'supportInbox'>('/api/support', inbox)
        return inbox.cases
      } catch (failure) {
        // The inbox contains a case that this app version can't read, so the app can't tell whether the
        // request arrived. It is sent again, because sending it twice is better than never.
        if (errorCodeOf(failure) === 'INVALID_RESPONSE' && errorStatusOf(failure) === 200) return []
        throw failure
      }
    },
    matches: ({ subject, messages, category, orderId }, { subject: sentSubject, message }) =>
      subject.trim() === sentSubject.trim() &&
      messages[0]?.body.trim() === message.trim() &&
      category === selection.category &&
      orderId === (selection.orderId ?? null),
  })
}

export type SupportReply = Pick<SupportMessage, 'id' | 'author' | 'body'>

interface NewReply {
  sendOnce: IdempotentSend<string, SupportReply>
  message: string
  supportCase: SupportCase
  viewerId: string
}

/**
 * Sends a reply. If the response was lost, looks for the reply in the case before sending it again, to avoid
 * a duplicate.
 */
export function sendReply({ sendOnce, message, supportCase, viewerId }: NewReply) {
  const ask = askAs(viewerId)
  const address = `/api/support/${encodeURIComponent(supportCase.id)}` as const
  function cacheCase(updatedCase: SupportCase) {
    replaceCachedData<'supportCase'>(address, updatedCase)
    return updatedCase
  }
  return sendOnce({
    content: message,
    known: supportCase.messages,
    async send() {
      const body = { message }
      const response = await ask<'supportMessage'>(`${address}/messages`, { body, ifLost: 'fail' })
      // The service responds with the whole case, which ends with the new reply.
      return { id: cacheCase(response).messages.at(-1)?.id ?? '', author: 'CUSTOMER', body: message }
    },
    list: async () => cacheCase(await ask<'supportCase'>(address)).messages,
    matches: ({ author, body }, sentMessage) => author === 'CUSTOMER' && body.trim() === sentMessage.trim(),
  })
}
