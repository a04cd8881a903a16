import { parsedList } from '../parsedJson'

const READ_LIMIT = 200

/** The secure store takes few characters in a key, so the viewer's id is spelled out as its code points. */
export const supportReplyKey = (viewerId: string): string =>
  `support-replies.${Array.from(viewerId, character => character.codePointAt(0)?.toString(16)).join('-')}`

/** The ids of the replies that the viewer has read. What is stored in another form counts as none. */
export const parseSupportRead = (text: string | null): string[] =>
  parsedList(text)
    .filter(id => typeof id === 'string')
    .slice(-READ_LIMIT)

/** The oldest ids fall out first. */
export const mergeSupportRead = (stored: readonly string[], ids: readonly string[]): string[] =>
  [...new Set([...stored, ...ids])].slice(-READ_LIMIT)

export const supportThreadPath = (caseId: string): string => `/support/${encodeURIComponent(caseId)}`
