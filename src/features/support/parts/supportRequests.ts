import { ask } from '@/client/ask'
import { createMaker } from '@/client/createMaker'
import type { SupportInput } from '@/contract/consumerInputs'
import type { SupportCase, SupportMessage } from '@/contract/support'
import { device } from '@/platform/device'
import { updates } from '@/platform/updates'
import { runtimeTimeZone } from '@/rules/support/runtimeTimeZone'
import { supportDiagnostics } from '@/rules/support/supportDiagnostics'
import { supportTimeZone } from '@/rules/support/supportTimeZone'

function timeZone(): string | null {
  try {
    return device.timeZone() ?? runtimeTimeZone()
  } catch {
    return runtimeTimeZone() // a phone that fails to tell counts as one that does not
  }
}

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

type Written = Pick<SupportInput, 'subject' | 'category' | 'message' | 'orderId'>

/** While the inbox can't be read, the same words within a day are the same question. */
const SAME_QUESTION_MS = 86_400_000

/** Opens cases, and no second one when the answer to the first is lost. */
export function createCaseSender(expectedViewer: string) {
  const make = createMaker<Written, SupportCase>()
  return (written: Written, known: readonly SupportCase[] | null) =>
    make({
      sent: written,
      known: known ?? [],
      send: ifLost =>
        ask<'createSupportCase'>('/api/support', {
          body: { ...written, ...supportTimeZone(timeZone()), ...diagnostics() },
          expectedViewer,
          ifLost,
        }),
      list: async () => (await ask<'supportInbox'>('/api/support', { expectedViewer })).cases,
      isFrom: ({ subject, messages, createdAt }, { subject: asked, message }) =>
        subject.trim() === asked.trim() &&
        messages[0]?.body.trim() === message.trim() &&
        Date.now() - Date.parse(createdAt) < SAME_QUESTION_MS,
    })
}

/** The same for replies within a case. */
export function createReplySender(caseId: string, expectedViewer: string) {
  const make = createMaker<string, Pick<SupportMessage, 'id' | 'author' | 'body'>>()
  const address = `/api/support/${encodeURIComponent(caseId)}` as const
  return (message: string, known: readonly SupportMessage[]) =>
    make({
      sent: message,
      known,
      async send(ifLost) {
        const body = { message }
        const answer = await ask<'supportMessage'>(`${address}/messages`, { body, expectedViewer, ifLost })
        return { id: answer.messages.at(-1)?.id ?? '', author: 'CUSTOMER', body: message }
      },
      list: async () => (await ask<'supportCase'>(address, { expectedViewer })).messages,
      isFrom: ({ author, body }, words) => author === 'CUSTOMER' && body.trim() === words.trim(),
    })
}
