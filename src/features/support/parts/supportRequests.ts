import { ask } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import type { SupportInput } from '@/contract/consumerInputs'
import type { SupportCase, SupportMessage } from '@/contract/library'
import { device } from '@/platform/device'
import { updates } from '@/platform/updates'
import { createSureSender } from '@/rules/support/createSureSender'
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

/** Opens cases, and no second one when the answer to the first is lost. */
export function createCaseSender(expectedViewer: string) {
  const sure = createSureSender<SupportCase>(isUnanswered)
  return (written: Written, known: readonly SupportCase[] | null) =>
    sure({
      text: JSON.stringify(written),
      known,
      send: () =>
        ask<'createSupportCase'>('/api/support', {
          body: { ...written, ...supportTimeZone(timeZone()), ...diagnostics() },
          expectedViewer,
        }),
      async alike() {
        const { cases } = await ask<'supportInbox'>('/api/support', { expectedViewer })
        return cases.filter(
          ({ subject, messages }) => subject === written.subject && messages[0]?.body === written.message,
        )
      },
    })
}

/** The same for replies within a case. */
export function createReplySender(caseId: string, expectedViewer: string) {
  const sure = createSureSender<Pick<SupportMessage, 'id'>>(isUnanswered)
  const address = `/api/support/${encodeURIComponent(caseId)}` as const
  return (message: string, known: readonly SupportMessage[]) => {
    const alike = ({ messages }: SupportCase) =>
      messages.filter(({ author, body }) => author === 'CUSTOMER' && body === message)
    return sure({
      text: message,
      known,
      async send() {
        const changed = await ask<'supportMessage'>(`${address}/messages`, {
          body: { message },
          expectedViewer,
        })
        return alike(changed).at(-1) ?? { id: '' }
      },
      alike: async () => alike(await ask<'supportCase'>(address, { expectedViewer })),
    })
  }
}
