import type { ThanksInput } from '@/contract/thanks'
import { isUuid } from '../isUuid'
import { recordOf } from '../recordOf'
import {
  isThanksAmount,
  isThanksBody,
  restoreThanksDraft,
  thanksAnchor,
  type ThanksDraft,
} from './thanksDraft'

export type ThanksRecipient = Readonly<{
  channelId: string
  channelName: string
  workTitle: string
  episodeTitle: string
}>

/** A Thanks that the viewer has sent. It is stored, so that a retry sends exactly the same fields. */
export type ThanksIntent = ThanksDraft &
  Readonly<{
    viewerId: string
    episodeId: string
    policyId: string
    idempotencyKey: string
    recipient: ThanksRecipient
  }>

/** What the device stores about a Thanks, from before it is sent until the viewer has seen its outcome. */
export type ThanksJournal = Readonly<{ intent: ThanksIntent; receiptId: string | null }>

const RECIPIENT_FIELDS = ['channelId', 'channelName', 'workTitle', 'episodeTitle'] as const

const isRecipient = (value: unknown): value is ThanksRecipient => {
  const recipient = recordOf(value)
  return recipient !== null && RECIPIENT_FIELDS.every(name => typeof recipient[name] === 'string')
}

/** Reads a stored journal. Returns null if it is damaged, or belongs to another viewer or episode. */
export function parseThanksJournal(
  value: unknown,
  viewerId: string,
  episodeId: string,
): ThanksJournal | null {
  const { intent, receiptId } = recordOf(value) ?? {}
  const storedIntent = recordOf(intent)
  if (!storedIntent || storedIntent.viewerId !== viewerId || storedIntent.episodeId !== episodeId) return null
  const { policyId, idempotencyKey, recipient, body, coins, spoiler, anchor } = storedIntent
  if (!isUuid(idempotencyKey) || !isUuid(policyId) || !isRecipient(recipient)) return null
  if (!isThanksBody(body) || !body.trim() || !isThanksAmount(coins) || typeof spoiler !== 'boolean')
    return null
  if (anchor !== null && !thanksAnchor(anchor)) return null
  if (receiptId !== null && !isUuid(receiptId)) return null
  const draft = restoreThanksDraft(storedIntent)
  return { intent: { ...draft, viewerId, episodeId, policyId, idempotencyKey, recipient }, receiptId }
}

export const thanksRequest = (intent: ThanksIntent): ThanksInput => {
  const { episodeId, policyId, coins, body, spoiler, anchor, idempotencyKey } = intent
  return { episodeId, policyId, coins, body, spoiler, anchor, idempotencyKey }
}
