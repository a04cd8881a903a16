import type { CommunityAnchor } from '@/contract/communityInputs'
import { recordOf } from '../recordOf'

/** The longest message, in UTF-16 code units. */
export const THANKS_MESSAGE_LIMIT = 2000

/** The Thanks that the viewer is writing. */
export type ThanksDraft = Readonly<{
  /** Published as a comment. */
  body: string
  /** 0 until an amount is chosen. */
  coins: number
  spoiler: boolean
  /** The scene that the comment points at. */
  anchor: CommunityAnchor | null
  /** True once the viewer has started to edit the message. */
  editing: boolean
}>

export const emptyThanksDraft = (): ThanksDraft => ({
  body: 'Thanks!',
  coins: 0,
  spoiler: false,
  anchor: null,
  editing: false,
})

export function thanksAnchor(value: unknown): CommunityAnchor | null {
  const { mediaVersionId, offsetSeconds } = recordOf(value) ?? {}
  if (typeof mediaVersionId !== 'string' || typeof offsetSeconds !== 'number') return null
  return Number.isFinite(offsetSeconds) && offsetSeconds >= 0 ? { mediaVersionId, offsetSeconds } : null
}

export const isThanksBody = (value: unknown): value is string =>
  typeof value === 'string' && value.length <= THANKS_MESSAGE_LIMIT

export const isThanksAmount = (value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value > 0

/** Restores a stored draft. Unreadable fields get their default values. */
export function restoreThanksDraft(value: unknown): ThanksDraft {
  const empty = emptyThanksDraft()
  const storedDraft = recordOf(value)
  if (!storedDraft) return empty
  const spoiler = storedDraft.spoiler === true
  const anchor = thanksAnchor(storedDraft.anchor)
  return {
    body: isThanksBody(storedDraft.body) ? storedDraft.body : empty.body,
    coins: isThanksAmount(storedDraft.coins) ? storedDraft.coins : empty.coins,
    spoiler,
    anchor,
    /** A spoiler mark or a scene also shows that the viewer has started to write. */
    editing: storedDraft.editing === true || spoiler || anchor !== null,
  }
}

/**
 * True if `value` is a Thanks that an older app version stored while sending it. The viewer may have paid for
 * it already, so the app must not send it again.
 */
export const hasIncompleteThanksIntent = (value: unknown): boolean => typeof recordOf(value)?.key === 'string'

type Selection = Readonly<{ start: number; end: number }>

/** Replaces the selection with an emoji. Returns null if the message would get too long. */
export function insertThanksEmoji(
  body: string,
  emoji: string,
  selection: Selection,
): { body: string; selection: Selection } | null {
  const start = Math.min(Math.max(selection.start, 0), body.length)
  const end = Math.min(Math.max(selection.end, start), body.length)
  const newBody = body.slice(0, start) + emoji + body.slice(end)
  const caret = start + emoji.length
  return isThanksBody(newBody) ? { body: newBody, selection: { start: caret, end: caret } } : null
}
