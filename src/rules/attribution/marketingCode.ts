/** Codes that links carry in place of ids, as they are short and readable in ad reports. */
export const MARKETING_CODE_KINDS = {
  WORK: { prefix: 'W', digits: 4, label: '작품' },
  CREATOR: { prefix: 'CR', digits: 4, label: '채널' },
} as const
export type MarketingCodeKind = keyof typeof MARKETING_CODE_KINDS
export const MARKETING_CODE_KIND_IDS: readonly MarketingCodeKind[] = ['WORK', 'CREATOR']

export const MARKETING_CODE_PATTERN = /^(W|CR)(\d{4,})$/

interface MarketingCode {
  kind: MarketingCodeKind
  seq: number
  /** The whole code, such as "W0012". */
  code: string
}

const isSequence = (seq: number) => Number.isSafeInteger(seq) && seq >= 1

export function formatMarketingCode(kind: MarketingCodeKind, seq: number): string {
  if (!isSequence(seq)) throw new RangeError('MARKETING_CODE_SEQ_INVALID')
  const { prefix, digits } = MARKETING_CODE_KINDS[kind]
  return prefix + String(seq).padStart(digits, '0')
}

export function parseMarketingCode(text: string): MarketingCode | null {
  const [code, prefix, digits] = MARKETING_CODE_PATTERN.exec(text.trim()) ?? []
  const seq = Number(digits)
  if (code === undefined || !isSequence(seq)) return null
  return { kind: prefix === 'W' ? 'WORK' : 'CREATOR', seq, code }
}

/**
 * Returns whether a link can contain this episode number. Trailers and unreleased episodes have other
 * numbers.
 */
export const isLinkableEpisodeNumber = (number: number) =>
  Number.isInteger(number) && number >= 1 && number <= 9999

/** Returns the suffix that narrows a work's code to one episode, such as "-E03". */
export function episodeSuffix(episodeNumber: number | null | undefined): string {
  if (episodeNumber === null || episodeNumber === undefined) return ''
  if (!isLinkableEpisodeNumber(episodeNumber)) throw new RangeError('EPISODE_NUMBER_INVALID')
  return `-E${String(episodeNumber).padStart(2, '0')}`
}

/** Returns the code of the work that a tracking link points to, or null. */
export function workCodeFromParams(params: { utm_content?: string; utm_campaign?: string }): string | null {
  const [content] = /^W\d{4,}/.exec(params.utm_content ?? '') ?? []
  const [, campaign] = /(?:^|_)(W\d{4,})(?=$|[_-])/.exec(params.utm_campaign ?? '') ?? []
  return content ?? campaign ?? null
}
