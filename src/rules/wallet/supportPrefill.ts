import type { SupportCategory } from '@/contract/envelope'

/** Screens that have a link to ask for support about coins. */
export const SUPPORT_ORIGINS = ['coins', 'watch', 'receipt'] as const
export type SupportOrigin = (typeof SUPPORT_ORIGINS)[number]

/** A support request that another screen has filled in. */
export type SupportPrefill = Readonly<{
  category: SupportCategory
  orderId: string | null
  from: SupportOrigin
  subject: string
  /** Facts for support, one per line. The viewer sees them before sending. */
  summary: readonly string[]
}>

export const SUPPORT_PREFILL_TTL_MS = 60_000

/** The request that another screen has filled in. Kept until the support screen opens. */
let pendingPrefill: Readonly<{ prefill: SupportPrefill; at: number }> | null = null

export function setSupportPrefill(prefill: SupportPrefill, at = Date.now()): void {
  pendingPrefill = { prefill, at }
}

export function clearSupportPrefill(): void {
  pendingPrefill = null
}

export function takeSupportPrefill(now = Date.now()): SupportPrefill | null {
  const pending = pendingPrefill
  pendingPrefill = null
  return pending && now - pending.at <= SUPPORT_PREFILL_TTL_MS ? pending.prefill : null
}

/** Moves the order number into the summary, because the form's list of orders may not contain this order. */
export function withOrderInSummary(prefill: SupportPrefill | null, label: string): SupportPrefill | null {
  if (!prefill?.orderId) return prefill
  return { ...prefill, orderId: null, summary: [...prefill.summary, `${label} ${prefill.orderId}`] }
}

/** Returns the message to send: the summary, then the viewer's own text. */
export function supportMessage(prefill: SupportPrefill | null, text: string): string {
  const typedText = text.trim()
  if (!prefill) return typedText
  const facts = prefill.summary.join('\n')
  return typedText ? `${facts}\n\n${typedText}` : facts
}

type SupportRequest = Readonly<{ category: string; subject: string; message: string; prefilled: boolean }>

/** Returns the first missing field. A prefilled request already contains facts, so it needs no message. */
export function supportMissing({
  category,
  subject,
  message,
  prefilled,
}: SupportRequest): 'category' | 'subject' | 'message' | null {
  if (!category) return 'category'
  if (!subject.trim()) return 'subject'
  return prefilled || message.trim() ? null : 'message'
}

export const supportOrigin = (value: unknown): SupportOrigin | null =>
  SUPPORT_ORIGINS.find(origin => origin === value) ?? null
