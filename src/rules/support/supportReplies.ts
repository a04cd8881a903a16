import { parsedList } from '../parsedJson'

const READ_LIMIT = 200

/** Encodes the viewer's id as code points, because the secure store's keys may not contain all characters. */
export const supportReplyKey = (viewerId: string): string =>
  `support-replies.${Array.from(viewerId, character => character.codePointAt(0)?.toString(16)).join('-')}`

/** Returns the ids of the replies that the viewer has read; none if the stored text is damaged. */
export const parseSupportRead = (text: string | null): string[] =>
  parsedList(text)
    .filter(id => typeof id === 'string')
    .slice(-READ_LIMIT)

/** Adds newly read ids, and drops the oldest ones beyond `READ_LIMIT`. */
export const mergeSupportRead = (stored: readonly string[], ids: readonly string[]): string[] =>
  [...new Set([...stored, ...ids])].slice(-READ_LIMIT)

export const supportThreadPath = (caseId: string): string => `/support/${encodeURIComponent(caseId)}`
